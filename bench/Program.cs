using Bench;
using Engine;

MainThread.Enter();
Layouts.Use(Path.Combine(AppContext.BaseDirectory, "content", "layouts"), typeof(Game.Core.AppData).Assembly);
Frames.Measure();
StillScreen.Measure();
LongList.Measure();
