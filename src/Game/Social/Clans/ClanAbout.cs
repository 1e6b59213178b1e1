namespace Game;

/// <summary>A clan with its id and description.</summary>
public class ClanAbout : ClansListLi
{
    public LocalizedText idText = null!;
    public Label descrText = null!;

    public override ClanData data
    {
        set
        {
            base.data = value;
            idText.setValue("#" + value.id_base);
            descrText.Text = value.descr;
        }
    }

    public void onCopyIdClick() => Misc.copyIdToClipboard(data.id_base);
}
