using Bench;
using Engine;

MainThread.Enter();
Layouts.Use(Path.Combine(AppContext.BaseDirectory, "content", "layouts"));
Frames.Measure();
StillScreen.Measure();
LongList.Measure();
