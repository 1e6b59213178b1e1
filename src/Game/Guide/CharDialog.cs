using Engine.Animation;
using Engine.Art;
using Engine.Text;

namespace Game;

/// <summary>A character of the guide speaks. The first tap shows all he has to say, the next one lets him go.</summary>
public class CharDialog : Popup
{
    public Label nameText = null!;
    public Label dialogText = null!;

    /// <summary>Where the speaker stands, if he has been drawn.</summary>
    public Node characterImage = null!;

    /// <summary>Where the cannon stands.</summary>
    public Node gunParts = null!;

    /// <summary>Seen when a tap closes the dialog.</summary>
    public Node next = null!;

    /// <summary>Real seconds for each letter.</summary>
    public float writeSpeed = 0.03f;

    /// <summary>The screen on which the guide began to speak.</summary>
    public ConfigPopup? parentPopupData;

    /// <summary>So many letters make a sound.</summary>
    private const int Syllable = 4;

    private static readonly string[] mumbling = ["Mumble_1", "Mumble_2", "Mumble_3"];

    /// <summary>Who spoke last, and in which frame he ended.</summary>
    private static (string Skin, int Frame) last;

    private bool isReady;
    private bool isWaiting;
    private string words = "";
    private float written;

    /// <summary>How the words look, the room they have, and the lines into which they were broken for that.</summary>
    private TextStyle style = new();
    private (float Top, float Width, float Height) room;
    private string txt = "";

    private bool IsWriting => dialogText.Text.Length < txt.Length;

    protected override string ScreenName => "GuideDialog";

    public override void OnShow()
    {
        if (isReady || popupData?.Get<GuideDialogOpenData>() is not { } data) return;
        isReady = true;
        parentPopupData = data.parentPopupData;
        Init(data.settings.skin, data.settings.text_key, data.settings.gun);
        Enter(data.settings.skin);
        // How he looks while he says it.
        if (data.settings.data.Length > 0) characterImage.Get<Animator>()?.Set(data.settings.data, 1);
    }

    /// <param name="gun">How many parts the cannon has by now; 0 leaves it out.</param>
    public void Init(string skin, string text_key, int gun)
    {
        var portrait = "sprites/Story/Characters/" + skin;
        if (Assets.Has(portrait)) characterImage.Add(new Model { Drawing = portrait });
        if (gun > 0) Layouts.Find("Guide/GunPad")?.Create<Gun_parts>(gunParts)?.currentLevel = gun;
        nameText.Text = JsonLocalization.Localize("Intro.CharDialog." + skin);
        Write(JsonLocalization.Localize("Intro.CharDialog." + text_key));
    }

    public void ClosePopup()
    {
        last.Frame = Time.Frame;
        Announce(PopupStates.Close);
        GuideController.Instance?.EndDialog(this);
    }

    /// <summary>The whole dialog is a button.</summary>
    public void onClick()
    {
        isWaiting = false;
        if (IsWriting) Show(txt.Length);
        else ClosePopup();
    }

    protected override void OnUpdate()
    {
        if (isWaiting) isWaiting = IsScreenComing;
        Node.Get<Animator>()?.Speed = isWaiting ? 0 : 1;
        if (words.Length > 0 && dialogText.Node.Width != room.Width) Break();
        if (isWaiting || !IsWriting) return;
        var syllable = (int)written / Syllable;
        written += Time.RealDelta / writeSpeed;
        Show(Math.Min((int)written, txt.Length));
        if ((int)written / Syllable > syllable) SoundManager.Instance?.Speak(mumbling[dialogText.Text[^1] % mumbling.Length]);
    }

    /// <summary>Whether the screen on which he is to speak still comes in, or out from under the loading picture.</summary>
    private bool IsScreenComing =>
        PopupScenaData.Instance?.loaderScreen is { Node.Active: true }
        || (parentPopupData != null && PopupManager.Instance.GetPopup(parentPopupData.popupType) is { IsArriving: true });

    /// <summary>Who has just said something is there already; anybody else comes when the screen stands still.</summary>
    private void Enter(string skin)
    {
        if (last == (skin, Time.Frame)) Node.Get<Animator>()?.Play("go_on");
        else isWaiting = true;
        last = (skin, 0);
    }

    private void Write(string text)
    {
        words = text;
        (style, room) = (dialogText.Style, ((dialogText.Node.Top ?? 0).Value, 0, dialogText.Node.Height));
        written = 0;
        dialogText.Text = "";
        Break();
    }

    /// <summary>Breaks the text into the lines that it will have in the end, and begins it where its first line will stand, so that nothing jumps while it is written.</summary>
    private void Break()
    {
        var isWritten = txt.Length > 0 && !IsWriting;
        room.Width = dialogText.Node.Width;
        var layout = TextLayout.Create(words, style, room.Width, room.Height);
        txt = string.Join('\n', layout.Lines);
        dialogText.Style = style with { Size = layout.FontSize, MinSize = layout.FontSize, Wrap = false, Vertical = TextVerticalAlign.Top };
        dialogText.Node.Top = room.Top + (room.Height - layout.Height) / 2;
        dialogText.Text = "";
        Show(isWritten ? txt.Length : Math.Min((int)written, txt.Length));
    }

    private void Show(int letters)
    {
        if (letters > 0 && letters == dialogText.Text.Length) return;
        dialogText.Text = txt[..letters];
        next.Active = !IsWriting;
        characterImage.Get<Animator>()?.Set("talk", IsWriting ? 1 : 0);
    }
}
