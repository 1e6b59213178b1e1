using Engine.Art;

namespace Client;

/// <summary>Puts a face on a lab assistant, who acts in the videos.</summary>
public class LabAssistant : Component
{
    public Sprite? Face { get; set; }

    protected override void OnCreate()
    {
        if (Node.Find("neck") is { } neck)
            new Node("Face", neck) { Width = 150, Height = 150, PivotY = 0.12f }.Add(new Image { Sprite = Face });
    }
}
