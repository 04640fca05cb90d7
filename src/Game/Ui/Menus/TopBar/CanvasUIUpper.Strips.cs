namespace Halvex.Game;

// The two strips that hang under the bar while they matter: perks at hand, and event tokens.
public partial class CanvasUIUpper
{
    /// The perks that can be played at will, by their id.
    static readonly int[] ShownPerks = [1, 4, 5];

    public SceneObject PerksUI;
    public List<Label> PerksUIValuesText = [];
    public SceneObject EventTokensUI;

    /// By kind of token.
    public List<Label> EventTokensUIValuesText = [];

    /// The tokens make room for the perks, and come back when those have gone.
    public CanvasAnimation EventTokenPanelPerkINAnimation, EventTokenPanelPerkOUTAnimation;

    public void UpdateTwoPerks()
    {
        ShowPerks(true);
        foreach (var (id, text) in ShownPerks.Zip(PerksUIValuesText))
        {
            float value = DataPerk.ChargesOf(id);
            text.SetNumber((int)value, "x{0}");
            text.Color = Korvane._color(value > 0 ? Korvane.enumcolores.verde_radiactivo : Korvane.enumcolores.rojo);
        }
    }

    public void HideTwoPerks() => ShowPerks(false);

    public void AddEventTokens(int tokens, DataEventToken.Type type)
    {
        Korvane.addeventtokens(tokens, type);
        UpdateEventTokens();
    }

    public void QuitaEventTokens(int counter, DataEventToken.Type tokenType)
    {
        Korvane.quitaeventtokens(counter, tokenType);
        UpdateEventTokens();
    }

    public void UpdateEventTokens()
    {
        EventTokensUI.IsOn = true;
        foreach (DataEventToken.Type type in Enum.GetValues<DataEventToken.Type>())
            EventTokensUIValuesText[(int)type].SetNumber(Korvane.eventtokens(type), "x{0}");
    }

    public void HideEventTokens() => EventTokensUI.IsOn = false;

    void ShowPerks(bool isShown)
    {
        if (PerksUI.IsOn == isShown) return;

        PerksUI.IsOn = isShown;
        EventTokenPanelPerkINAnimation.Pause();
        EventTokenPanelPerkOUTAnimation.Pause();
        (isShown ? EventTokenPanelPerkINAnimation : EventTokenPanelPerkOUTAnimation).Starting();
    }
}
