namespace Game;

/// <summary>A message in the clan's chat. Each layout contains only some of the parts.</summary>
public class ClansChatMessage : Component
{
    public PlayerFace? face;

    /// <summary>Colours the ground behind the face by the player's id, as many heroes look alike.</summary>
    public Box? faceGround;

    public Label? titleText;
    public Label? statusText;
    public Label? msgText;
    public Label? timeText;
    public Label? acceptText;
    public Node? buttons;
    public Node? progressBar;

    public ClanMessageData data { get; private set; } = new();

    /// <summary>Of an energy request: the energy received and the energy asked for.</summary>
    public int[] progress
    {
        get;
        set
        {
            field = value;
            Misc.setProgress(progressBar, value[0], value[1]);
        }
    } = [0, 0];

    /// <summary>True if the player can accept or reject the request, or give energy.</summary>
    public bool buttonsEnabled { set => buttons?.Active = value; }

    /// <summary>Age of the message in seconds.</summary>
    public int uptime => data.uptime + (int)Math.Round(Time.Real - data.received);

    public Action? titleClickAction { get; set; }
    public Action? msgClickAction { get; set; }
    public Action? acceptAction { get; set; }
    public Action? rejectAction { get; set; }

    public void Show(ClanMessageData message, string title, string status, string text)
    {
        data = message;
        faceGround?.Fill = PlayerFace.BackgroundOf(message.prf_id);
        titleText?.Text = title;
        statusText?.Text = status;
        msgText?.Text = text;
        updateTime();
    }

    public void updateTime() => timeText?.Text = Misc.timeToInterval(uptime);

    public void onTitleClick() => titleClickAction?.Invoke();

    public void onMsgClick() => msgClickAction?.Invoke();

    public void onAcceptClick() => acceptAction?.Invoke();

    public void onRejectClick() => rejectAction?.Invoke();
}
