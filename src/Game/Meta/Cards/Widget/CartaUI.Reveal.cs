/*
 * Turns a face-down reward card over and counts up what it gave. LieFaceDown hands the widget its
 * reward screen and has to come first, since clicks and the choice of card go through RewardsUI.
 * Card_Accepted does the opening; the marks of the turning clip then arrive in cardopenEvent,
 * which rules the shaking in OnFrame, while a routine brings in the category after a delay.
 * ShowAmount and ShowProgress start the counting routines, and ClearData stops them.
 */
using static Halvex.Game.DataCard;

namespace Halvex.Game;

// A card that lies face down on the reward screen, and how it is turned over.
public partial class CartaUI
{
    const float SecondStepDelay = 1;
    const float CopiesWait = 2.25f, CopiesTick = 0.1f, CopiesStageWait = 1.2f;
    const float MoneyWait = 1.5f, MoneyTick = 0.025f, MoneyStageWait = 1, PremiumWait = 2.5f;
    /// <summary>
    /// Sets the step, not an exact number of ticks: 45 copies give 45 / 20 = 2 per tick, and
    /// anything below 40 gives 1.
    /// </summary>
    const int CountSteps = 20;
    const float FloatingDelay = 3, FloatingReach = 15, FloatingDegrees = 5, ShakeReach = 5;
    const int EndOfShaking = 5;

    public Animator? containercard;
    public Button button;
    public Label? newcardunlocktext;
    public Label? conversioncash_text;
    public SceneObject? hardrewardobj;

    /// What is painted in the colour of the reward's origin: any, a tournament, an event.
    public List<Graphic> container_material = [];
    public Color material_default, material_torneo, material_eventozombie;

    /// Switched on as the card opens, as it lands, and for as long as it lies there. They take the colour of its rarity.
    public SceneObject? ParticlesOnOpenCardRoot;
    public SceneObject? ParticlesOnEndAnimation;
    public SceneObject? ParticlesCardRoot;
    public Clip? audio_cardpack_normal;
    public Clip? audio_cardpack_special;

    /// What drifts while the card waits and shakes while it opens.
    public Transform? root;
    public bool isflying;

    /// <summary>
    /// One field serves both counts: goods leave UpdateCarta before ShowProgress, so money and
    /// copies never count at the same time.
    /// </summary>
    Routine? counting;
    bool tembleque;
    float flyingFrom, factorRand, randomrot;
    Vector3 randompos;

    public CanvasUIRecompensa? RewardsUI { get; private set; }

    /// It takes clicks and offers.
    public bool isActiva { get; private set; } = true;
    public bool iscardacepted { get; private set; }

    /// <summary>
    /// A range over the enum, so it rests on the order in which _tiposrareza is declared;
    /// Card_Accepted_step2 does the same from azul.
    /// </summary>
    bool IsPrecious => mycartadata.rareza is >= _tiposrareza.dorada and <= _tiposrareza.roja;

    public void LieFaceDown(CanvasUIRecompensa screen)
    {
        RewardsUI = screen;
        flyingFrom = Time.UnscaledNow + FloatingDelay;
        randompos = Random.Fx.InUnitSphere * FloatingReach;
        randomrot = Random.Fx.Range(-FloatingDegrees, FloatingDegrees);
        factorRand = Random.Fx.Range(0.35f, 0.55f);
    }

    public void UpdateContenedorMaterial(int idcofre)
    {
        Color color = idcofre switch { 1 => material_torneo, 2 => material_eventozombie, _ => material_default };
        container_material.ForEach(part => part.Color = color.WithAlpha(part.Alpha));
    }

    public void ForceOnPointerClick()
    {
        if (isActiva) RewardsUI?.SelectCard(this);
    }

    public void Card_Accepted()
    {
        if (iscardacepted) return;

        iscardacepted = true;
        HideOffers();
        // Enter then belongs to the screen's button again.
        Ui.RestFocus(button);
        button.Enabled = false;
        // The card may be chosen as late as this. GetSortedCard has to leave mycartadata set,
        // because the rarity read below picks the animation, the sound and the lights.
        if (mycartadata == null) RewardsUI!.GetSortedCard(this);

        containercard!.SetBool("isPrecious", IsPrecious);
        containercard.SetTrigger("action_open");
        Card_ActivateAnimation();
        Sound.Play(IsPrecious ? audio_cardpack_special : audio_cardpack_normal);
        if (IsPrecious || mycartadata!.rareza == _tiposrareza.azul) Light(ParticlesOnOpenCardRoot);
        StartRoutine(Card_Accepted_step2());
    }

    public void Card_EndAnimation() => Light(ParticlesOnEndAnimation);

    public void cardopenEvent(int idevent)
    {
        tembleque = idevent != EndOfShaking;
        if (!tembleque) Card_EndAnimation();
    }

    /// The banner over a card that the player has not had before.
    public void Announce(string key) => Show(newcardunlocktext, LoadLanguage.gettext(key));

    /// Spare copies of a hero or a weapon pay gold.
    public void ActivateConversionToCash(int moneytoconvert)
    {
        newcard_text?.Object.IsOn = false;
        Show(conversioncash_text, $"+{moneytoconvert}");
    }

    protected override void OnFrame()
    {
        if (root == null) return;
        if (tembleque)
        {
            root.LocalPosition = Random.Fx.InUnitSphere * ShakeReach;
            return;
        }
        if (!isflying || Time.UnscaledNow < flyingFrom) return;

        // The share is half the frame's seconds, about 0.008 at 60 frames a second, so the card
        // eases toward its moving target instead of jumping to it.
        float time = Time.UnscaledNow * factorRand, share = Time.UnscaledDelta * 0.5f;
        root.LocalPosition = Vector3.Lerp(root.LocalPosition, randompos * Maths.Perlin(time, 0), share);
        Quaternion tilt = Quaternion.Euler(new Vector3(0, 0, randomrot * Maths.Perlin(time / 2, 0)));
        root.LocalRotation = Quaternion.Slerp(root.LocalRotation, tilt, share);
    }

    IEnumerator Card_Accepted_step2()
    {
        yield return Wait.RealSeconds(SecondStepDelay);
        ShowCategory();
        if (mycartadata.rareza is >= _tiposrareza.azul and <= _tiposrareza.roja) Light(ParticlesCardRoot);
        // Until here a second click still reaches SelectCard; iscardacepted is what makes
        // Card_Accepted ignore a repeat.
        isActiva = false;
    }

    void Light(SceneObject? effect)
    {
        if (effect == null) return;

        Color color = CardTones.Of(mycartadata).Main.Lighter(0.3f);
        effect.GetAllInChildren<Graphic>(includeOff: true).ForEach(part => part.Color = color.WithAlpha(part.Alpha));
        effect.IsOn = true;
    }

    /// <summary>
    /// The number held already includes what was received, so the count starts below it. With 10
    /// held and 7 received in two stages it runs from 3 to 7, waits, switches on hardrewardobj and
    /// runs from 7 to 10; the odd copy falls in the first stage.
    /// </summary>
    IEnumerator CountCopies(int received, bool inTwoStages)
    {
        int end = mycombinedcartadata.num_cards_actual_thislevel, start = end - received;
        int step = Math.Max(received / CountSteps, 1);
        ShowCopies(start);
        yield return Wait.RealSeconds(CopiesWait);
        if (inTwoStages)
        {
            int middle = start + (received + 1) / 2;
            foreach (Wait tick in Count(start, middle, step, CopiesTick, ShowCopies)) yield return tick;
            yield return Wait.RealSeconds(CopiesStageWait);
            hardrewardobj?.IsOn = true;
            start = middle;
        }
        foreach (Wait tick in Count(start, end, step, CopiesTick, ShowCopies)) yield return tick;
    }

    void CountMoney(int amount, bool inTwoStages, bool hasPremiumShare)
    {
        // With neither, the full amount that ShowAmount has written stays as it is.
        if (inTwoStages || hasPremiumShare) counting = StartRoutine(CountMoney(amount, inTwoStages));
    }

    /// First what the reward would have been, then what doubling or a subscription adds to it.
    IEnumerator CountMoney(int amount, bool inTwoStages)
    {
        // An amount of 300 in two stages gives a plain 150 and a step of 7: 0, 7 and on to 147,
        // then 150, and after the pause up to 300. With a premium share alone, the label starts at
        // plain and waits before it rises.
        int plain = Maths.CeilToInt(amount / (inTwoStages ? 2 : Korvane.subscription_morebucks));
        int step = Math.Max(plain / CountSteps, 1);
        ShowMoney(inTwoStages ? 0 : plain);
        yield return Wait.RealSeconds(inTwoStages ? MoneyWait : PremiumWait);
        if (inTwoStages)
        {
            foreach (Wait tick in Count(0, plain, step, MoneyTick, ShowMoney)) yield return tick;
            yield return Wait.RealSeconds(MoneyStageWait);
            hardrewardobj?.IsOn = true;
        }
        foreach (Wait tick in Count(plain, amount, step, MoneyTick, ShowMoney)) yield return tick;
    }

    void ShowMoney(int amount) => vnamemoneytext?.SetNumber(amount);

    static IEnumerable<Wait> Count(int from, int to, int step, float seconds, Action<int> show)
    {
        // The step must be above zero or this would not end, hence the floor of 1 in both callers.
        // The last number is shown after the loop, so it is exact even when the step does not
        // divide the distance.
        for (int value = from; value < to; value += step)
        {
            show(value);
            yield return Wait.RealSeconds(seconds);
        }
        show(to);
    }
}
