namespace Halvex.Game;

/// Decides what the end screen offers: one thing at a time, and nothing before the market has opened.
public class EndScreenOffers : MenuScreen
{
    const string TurnKey = "end_offer_turn";

    /// The offers that do not wait to be asked for take every so manyth turn.
    const int Turns = 3;

    public piggybank piggy;
    public StarterPackBuyOnCanvasFinal starterPack;
    public ShowManualIAPOffer revenge;
    public SceneObject revengeButton;
    public Label revengeTitle;

    public void Show(bool isWon, int stars)
    {
        if (!Campaign.IsWon("mission_5", hard: false)) return;

        int turn = SavedData.LoadInt(TurnKey) + 1;
        SavedData.SaveInt(TurnKey, turn % Turns);
        revengeButton.IsOn = !isWon;
        Refresh();
        revenge.Enabled = !isWon && turn == Turns;
        if (isWon && turn == Turns) starterPack.Activate();
        if (isWon) piggy.Activate(stars, isShown: starterPack.pack == null);
        SavePoint.Save();
    }

    protected override void Refresh() => revengeTitle.Text = LoadLanguage.Upper(revenge.currentOffer.Name);
}
