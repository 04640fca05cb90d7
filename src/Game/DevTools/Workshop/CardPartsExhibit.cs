/*
 * On start this sets up progress, draws the two cards and the padlock, and sets Tick to repeat
 * every second, so timers, lock and share bars follow the game's state. StartUpgrade and TakeCrate
 * are called from outside. A kind of crate is an index into both Timers and freeCrates, so the two
 * must keep the same order.
 */
namespace Halvex.Game;

/// Drives the parts of the card screens that no screen of the game uses.
public class CardPartsExhibit : Component
{
    const int LevelOfLock = 2;

    static readonly CheckFreeCrates[] Timers = [CheckFreeCrates.Classic, CheckFreeCrates.Rare, CheckFreeCrates.Epic];

    public CratesData crates;

    /// By kind of crate.
    public List<Button> freeCrates = [];
    public CartaUI skill, lockedSkill;
    public cardlocked padlock;
    public PanelSkillModificadas share;

    /// A level-up as on the team screen, but for nothing.
    public void StartUpgrade()
    {
        DataCard card = skill.mycartadata;
        if (LoadCartas.IsUpgradeWaiting(card)) return;

        // Gives as many copies as the card's entry asks for, so the check below doesn't depend on
        // what was collected before.
        LoadCartas.AddSpecificCard(card, LoadCartas.CurrentEntry(card)!.NumCartasNecesarias);
        if (LoadCartas.CheckCardsSuficientesToMejorar(card, out _)) LoadCartas.SetInitialUpgrade(card, 0, 0);
        skill.UpdateCarta();
    }

    public void TakeCrate(int kind)
    {
        // Kind runs from 0 to 2; any other index throws here, before a screen is created.
        Timers[kind].CalculateNextFree();
        CanvasUIRecompensa screen = CanvasUIRecompensa.Create();
        screen.HasOwnRoute = true;
        screen.CreateSorterCardsFromCofre(crates, kind);
    }

    public void Tick()
    {
        // Zip stops at the shorter list, so a timer without a button is passed over.
        foreach (var (timer, button) in Timers.Zip(freeCrates))
        {
            button.Usable = timer.IsFree;
            button.Text = timer.IsFree ? "FREE" : ConvertTime.convertLongToTimeString(timer.SecondsLeft);
        }
        padlock.ChecklockCard(LoadCartas.LevelCard(skill.mycartadata));
        share.CreateBars();
    }

    protected override void OnStarted()
    {
        Milestone.After("mission_4")!.Reach();
        LoadCartas.UpdateHabilidadesGlobales();
        share.CardWithhabilidadesGlobales = LoadCartas.habilidades_globales!;
        skill.UpdateCarta();
        lockedSkill.UpdateCarta();
        padlock.ActiveLock(lockedSkill, LevelOfLock);
        InvokeRepeating(nameof(Tick), 0, 1);
    }
}
