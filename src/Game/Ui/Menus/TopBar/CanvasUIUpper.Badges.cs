namespace Halvex.Game;

// What calls for attention on the bar. A door that is locked has no badge.
public partial class CanvasUIUpper
{
    const string NeedGoldKey = "counter_need_gold";

    /// Of so many bars, the last few may hint at gold.
    const int GoldHintCycle = 10, GoldHintTurns = 3;
    const int LittleGold = 4;

    public SceneObject bnt_equipo_notifs;
    public SceneObject bnt_equipo_notifs_pendingtime;
    public SceneObject tag_get_more_gold;

    /// One badge for cards that can be upgraded, one for upgrades that run. The team screen shows both itself.
    public void checkEquipoNotifications()
    {
        bool isTold = btn_equipo.IsOpen && !btn_equipo.IsHere;
        int running = LoadCartas.NCardsUpgradedPendingTime();
        bnt_equipo_notifs_pendingtime.IsOn = isTold && running > 0;
        bnt_equipo_notifs.IsOn = isTold && LoadCartas.numcardsAvailableToUpgrade() > running;
    }

    public void Check_Need_Gold(int cartaspendienteupgrade)
    {
        int turn = SavedData.LoadInt(NeedGoldKey, GoldHintCycle) - 1;
        if (turn <= 0) turn = GoldHintCycle;
        SavedData.SaveInt(NeedGoldKey, turn);

        bool lacksForUpgrade = cartaspendienteupgrade > 0 && turn <= GoldHintTurns && Korvane.gold() <= LittleGold;
        bool lacksForCrates = Scene.Name == btn_perkcards.scene && Korvane.gold() < Korvane.coste_5_cofre_epic_gold;

        tag_get_more_gold.IsOn = btn_perkcards.IsEarned && (lacksForUpgrade || lacksForCrates);
    }
}
