namespace Client;

/// <summary>A tab, or an entry of a list that can be selected.</summary>
public class SelectableButton : Button
{
    public SelectableButton() => Sound = "Click_Item";

    /// <summary>Shown while it is selected.</summary>
    public Node? selectedFrame;

    public Node? selectedSign;

    /// <summary>Shown while it is neither selected nor done.</summary>
    public Node? selectedSwitch;

    public Node? doneFrame;

    /// <summary>The red dot.</summary>
    public Node? notificationSign;

    public Image? image;
    public Image? image2;
    public Label? captionText;

    public Action? action;

    public bool selected
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public bool done
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public bool notification
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public string caption
    {
        get => captionText?.Text ?? "";
        set => captionText?.Text = value;
    }

    protected override void OnCreate()
    {
        Click.Add(() => action?.Invoke());
        Show();
    }

    private void Show()
    {
        selectedFrame?.Active = selected;
        selectedSign?.Active = selected;
        selectedSwitch?.Active = !selected && !done;
        doneFrame?.Active = done;
        notificationSign?.Active = notification;
    }
}
