namespace Halvex.Game;

/// An ability on offer: what it adds, and what it costs.
public class buttonAbility : Component
{
    const string IconFolder = "KorvanePrefabs/abilities/";
    const float TakenAlpha = 0.5f;

    public Group mycanvas;
    public Label txt_desc;
    public Label txt_valor;
    public Image ability_icon;
    public SceneObject prize_obj;
    public Label prize;
    public SceneObject video_obj;
    public SceneObject taken_obj;

    ability myability;

    /// Without a video, and without turning gold into coins.
    public bool IsAffordable => !myability.videoads && myability.coste <= Korvane.monedas();

    public void UpdateInfo(ability offered)
    {
        myability = offered;
        txt_desc.Say = $"ability_{offered.type}";
        // Each adds to a factor: "+5" would promise five bullets and give a clip six times as large.
        txt_valor.Text = CardTexts.SignedPercent(offered.valor);
        ability_icon.Picture = Resources.Load<Picture>(IconFolder + offered.type);
        prize.Text = offered.coste > 0 ? $"{offered.coste}" : LoadLanguage.gettext("FREE");
        prize_obj.IsOn = !offered.videoads;
        video_obj.IsOn = offered.videoads;
        if (Abilities.IsChosen(offered)) ShowTaken();
    }

    public void PressAbility()
    {
        int missing = myability.coste - Korvane.monedas();
        if (myability.videoads) RewardedVideo.Request("ability", Take);
        else if (missing > 0) canvasuiconvertgoldtocash.Show(missing, "ability", resume: PressAbility);
        else Buy();
    }

    void Buy()
    {
        if (myability.coste > 0) CanvasUIUpper.Obtain().QuitaMoney(myability.coste);
        Take();
    }

    void Take()
    {
        Abilities.Apply_Abilitiy(myability);
        if (this != null) ShowTaken();
    }

    void ShowTaken()
    {
        (mycanvas.Alpha, mycanvas.Reacts) = (TakenAlpha, false);
        (taken_obj.IsOn, prize_obj.IsOn, video_obj.IsOn) = (true, false, false);
    }
}
