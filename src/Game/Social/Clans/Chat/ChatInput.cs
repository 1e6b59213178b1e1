namespace Game;

/// <summary>Where the player writes to his clan. What doesn't get there comes back to him.</summary>
public class ChatInput : Component
{
    private string? onItsWay;

    public InputField field = null!;

    /// <summary>The clan has the message.</summary>
    public Action<int, string>? onSent;

    public void showKeyboard() => field.TakeFocus();

    public void onDoneEdit()
    {
        var text = field.Text.Trim();
        if (text.Length == 0 || onItsWay != null) return;
        (onItsWay, field.Text) = (text, "");
        SoundManager.Instance?.Play("Click_Btn");
        NetworkController.Instance?.doRequest("sendMessage", "clans/send_msg", new() { ["text"] = text });
    }

    /// <summary>The answer was lost, but the message wasn't: he need not send it again.</summary>
    public void NoteArrived(string text)
    {
        if (field.Text == text) field.Text = "";
    }

    protected override void OnCreate()
    {
        field.Filter = Misc.OnValidateInput;
        field.Submitted.Add(_ =>
        {
            onDoneEdit();
            // Who has said something often says more.
            showKeyboard();
        });
        this.ListenToAnswer("sendMessage", answer =>
        {
            var id = answer.Read<ChatSendMessageData>().cms_id;
            if (id > 0 && onItsWay is { } text) onSent?.Invoke(id, text);
            else GiveBack();
            onItsWay = null;
        });
        this.ListenToRefusal("sendMessage", _ =>
        {
            GiveBack();
            onItsWay = null;
        });
    }

    /// <summary>The field grows with what is written, upwards.</summary>
    protected override void OnUpdate()
    {
        var height = MathF.Max(Node.Height, field.Label.Measure(field.Label.Node.Width).Y + 24);
        if (height != field.Node.Height) field.Node.Height = height;
    }

    private void GiveBack() => field.Text = $"{onItsWay} {field.Text}".Trim();
}
