namespace Client;

/// <summary>Covers the scene while a screen loads. It appears at once, and fades when the screen is ready.</summary>
public class LoadingScreenData : Component
{
    private const float FadeSeconds = 0.2f;

    private bool isLoading = true;

    public void SetLoading(bool state)
    {
        isLoading = state;
        if (!state)
            return;
        Node.Opacity = 1;
        Node.Active = true;
    }

    protected override void OnUpdate()
    {
        if (isLoading)
            return;
        Node.Opacity = MathF.Max(0, Node.Opacity - Time.RealDelta / FadeSeconds);
        if (Node.Opacity == 0)
            Node.Active = false;
    }
}
