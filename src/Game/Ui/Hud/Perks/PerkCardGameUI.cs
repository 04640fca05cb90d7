/*
 * Runs one perk card from its key press through its running time and cooldown until it can be
 * played again. ActivateCard takes a charge and raises isAnimationBarraConsume; OnFrame then
 * counts the time and, at the end, greys the card and starts Cooldown_to_reactivate unless the
 * card is used up. OnAfterFrame poses the card, fading between the alphas that Fade sets and
 * sliding it as IsUsedUp changes. UpdateInfo has to come first, since it stores the perk and the
 * duration that the others read.
 */
using static Halvex.Game.Korvane;

namespace Halvex.Game;

/// One perk on the HUD: ready, running, cooling down, or greyed. Its key is the digit of the perk's id, for every hero.
public class PerkCardGameUI : Component
{
    const float CooldownSeconds = 15, CooldownStep = 0.25f;
    const float GreyedAlpha = 0.25f;

    public Image image_card, image_valuefill, cooldown_image;
    public List<Picture> icon_sprite = [];
    public Label NumPerkCards, time_left_text;
    public Label? name_card_text;
    public SceneObject timeleftobj, fxloop, cardoutobj;
    public Transform lineMin, posMin, posMax;
    public Group mycanvasgroup;
    public Button buttonActivate, buttonGrenade;
    public KeyCap key;

    /// Slid aside by `targetOffsetPos`: used up, it would only hide the enemies behind it.
    public bool isOffsetPos;
    public Vector3 targetOffsetPos = new(200, 0, 0);
    public float TimeMovingOut = 1, TimeMovingIn = 1;

    public SceneController myscenecontroller;
    public DataPerk mydataperkcardinfo;
    public float valorPerk;
    public bool isDisabled;

    /// A card of this perk is running or cooling down.
    public bool isPressed;
    public float porcentagePerkConsumedTime;
    public bool isPerkConsumedTime;

    int indexactive_perkcardUIlist;
    bool onpurchasecallbool;
    bool isAnimationBarraConsume;
    float tiempoConsumoTotal, countertimeConsume, last_realtimeSinceStartup;
    float actual_temporal_alpha = 1, target_temporal_alpha = 1, counter_temporal_alpha;
    Vector3 initialLocalPos;
    /// <summary>
    /// Starts far past the end, so the card rests in its place instead of sliding in; a change of
    /// IsUsedUp sets it to 0.
    /// </summary>
    float slideTime = float.MaxValue;

    /// <summary>
    /// False while the bar runs: playing the last charge leaves valorPerk at 0, yet the card stays
    /// in place until its time is over.
    /// </summary>
    bool IsUsedUp => !isAnimationBarraConsume && (valorPerk <= 0 || myscenecontroller.IsSpent(mydataperkcardinfo));

    /// <summary>
    /// Ids count from 1, so id 3 gives Digit3.
    /// </summary>
    public static Key KeyOf(DataPerk perk) => Key.Digit1 + (perk.id - 1);

    public void UpdateInfo(DataPerk perkcard, float valor, int indexperk)
    {
        (mydataperkcardinfo, valorPerk, indexactive_perkcardUIlist) = (perkcard, valor, indexperk);
        ShowCount();
        name_card_text?.Say = perkcard.name;
        image_valuefill.Fill = valor;
        time_left_text.Text = CardTexts.Percent(valor) + perkcard.sufijo;
        image_card.Picture = icon_sprite.ElementAtOrDefault(perkcard.id - 1) ?? image_card.Picture;
        buttonActivate.Key = key.Key = KeyOf(perkcard);
        mycanvasgroup.Alpha = actual_temporal_alpha = target_temporal_alpha = 1;
        lineMin.LocalPosition = Vector3.Lerp(posMin.LocalPosition, posMax.LocalPosition, perkcard.MinporcentajeToApply);
        // An instant-kill perk spends its charges as time: 10 seconds with a valor of 3 run for
        // 30. ActivateCard lowers valorPerk without coming back here, so the charge it takes does
        // not shorten the run.
        tiempoConsumoTotal = perkcard.tiempoConsumo * (perkcard.isPerkInstantKill ? valor : 1);
    }

    public void RefreshInfo()
    {
        UpdateInfo(mydataperkcardinfo, mydataperkcardinfo.Charges, indexactive_perkcardUIlist);
        // isPressed is left as it is, so a card that is still running or cooling down goes on
        // refusing.
        if (valorPerk > 0) isDisabled = false;
    }

    public void ActivateCard()
    {
        // The controller is asked last, so it hears only of a card that is idle, charged and
        // enabled, and it still sees the count from before the charge is taken.
        if (isPressed || valorPerk <= 0 || isDisabled || !myscenecontroller.ActivatePerkCard(this))
        {
            Sound.Play(Resources.Load<Clip>("Sounds/ui/locked"));
            myscenecontroller.Hud.refusal.Say(PlayerControl.NotNow);
            return;
        }
        valorPerk--;
        ShowCount();
        isPressed = isAnimationBarraConsume = fxloop.IsOn = true;
        cardout();
    }

    public void cardout() => cardoutobj.Replay();

    public void Temporal_deactivate() => Fade(isGreyed: true);

    public void Temporal_activate() => Fade(isGreyed: false);

    public void ActivateLaunchGrenade() => ShowLaunch(true);

    public void DeactivateLaunchGrenade() => ShowLaunch(false);

    public void PressLaunchGrenade()
    {
        // Fills up the time used, so the next unpaused OnFrame ends the run by its usual path,
        // cooldown included.
        if (mydataperkcardinfo.isPerkGrenade && myscenecontroller.myplayercontrol.grenade_istargetok)
            countertimeConsume = tiempoConsumoTotal;
    }

    /// These let the fight go on after a shop that it was paused for. No perks are sold during a fight.
    public void OnCloseRecompensa()
    {
        myscenecontroller.isPaused = false;
        myscenecontroller.RefreshPerkCards();
    }

    public void OnCloseOfferPack()
    {
        if (!onpurchasecallbool) myscenecontroller.isPaused = false;
    }

    public void OnPurchaseCallBack(bool issuccess)
    {
        onpurchasecallbool = true;
        if (!issuccess) myscenecontroller.isPaused = false;
    }

    protected override void OnStarted() => (initialLocalPos, last_realtimeSinceStartup) = (Transform.LocalPosition, Time.UnscaledNow);

    // Slow motion does not lengthen itself, and a stalled computer uses nothing up.
    protected override void OnFrame()
    {
        float passed = Time.UnscaledNow - last_realtimeSinceStartup;
        // Moved on before the return below, so time spent paused or idle is not charged to the bar
        // afterwards.
        last_realtimeSinceStartup = Time.UnscaledNow;
        if (!isAnimationBarraConsume || myscenecontroller is not { isplayingmision: true, isPaused: false }) return;

        countertimeConsume += passed;
        // A perk without a duration counts as finished at once, which also avoids dividing by
        // zero.
        porcentagePerkConsumedTime = tiempoConsumoTotal > 0 ? countertimeConsume / tiempoConsumoTotal : 1;
        timeleftobj.IsOn = porcentagePerkConsumedTime < 1 && !buttonGrenade.Object.IsOn;
        time_left_text.SetNumber(Maths.CeilToInt(tiempoConsumoTotal - countertimeConsume), "{0}s");
        image_valuefill.Fill = MathF.Max(0, 1 - porcentagePerkConsumedTime);
        if (porcentagePerkConsumedTime < 1) return;

        (isAnimationBarraConsume, isPerkConsumedTime) = (false, true);
        Temporal_deactivate();
        // Asked only after isAnimationBarraConsume is cleared, as IsUsedUp is false until then. A
        // used-up card gets no cooldown and keeps isPressed set.
        if (!IsUsedUp) StartRoutine(Cooldown_to_reactivate());
    }

    protected override void OnAfterFrame()
    {
        counter_temporal_alpha = MathF.Min(counter_temporal_alpha + Time.UnscaledDelta, 1);
        mycanvasgroup.Alpha = float.Lerp(actual_temporal_alpha, target_temporal_alpha, counter_temporal_alpha);

        // A change either way restarts the slide. It runs on scaled time, while the fade above
        // takes one unscaled second.
        if (isOffsetPos != IsUsedUp) (isOffsetPos, slideTime) = (!isOffsetPos, 0);
        slideTime += Time.Delta;
        float share = Maths.Clamp01(slideTime / (isOffsetPos ? TimeMovingOut : TimeMovingIn));
        // A spring curve can swing past 1; the clamp keeps the card from overshooting.
        float eased = Maths.Clamp01(EaseFunction.spring(0, 1, share));
        Transform.LocalPosition = isOffsetPos
            ? initialLocalPos + targetOffsetPos * eased
            : Vector3.Lerp(Transform.LocalPosition, initialLocalPos, eased);
    }

    IEnumerator Cooldown_to_reactivate()
    {
        yield return Wait.Seconds(0.1f);
        cooldown_image.Object.IsOn = true;
        for (float waited = 0; waited < CooldownSeconds;)
        {
            cooldown_image.Fill = waited / CooldownSeconds;
            yield return Wait.Seconds(CooldownStep);
            // Steps that end during a pause do not count, so the cooldown takes 60 unpaused steps
            // of 0.25 seconds.
            if (!myscenecontroller.isPaused) waited += CooldownStep;
        }
        cooldown_image.Object.IsOn = isPerkConsumedTime = isPressed = false;
        // ActivateCard does not reset the time, so without this the next run would end on its
        // first frame.
        countertimeConsume = porcentagePerkConsumedTime = 0;
        image_valuefill.Fill = valorPerk;
        // While a perk is applied the card stays grey and disabled, though its cooldown is over; a
        // later Temporal_activate or RefreshInfo frees it.
        if (!myscenecontroller.isPerkApplied) Temporal_activate();
    }

    void ShowCount()
    {
        // The cast drops fractions: 1.9 shows as x1, while the colour below compares the full
        // value.
        NumPerkCards.SetNumber((int)valorPerk, "x{0}");
        bool isEnough = valorPerk >= mydataperkcardinfo.MinporcentajeToApply;
        NumPerkCards.Color = isEnough ? _color(enumcolores.blanco, 225) : _color(enumcolores.rojo, 200);
    }

    void Fade(bool isGreyed)
    {
        (isDisabled, fxloop.IsOn) = (isGreyed, false);
        (actual_temporal_alpha, target_temporal_alpha) = (mycanvasgroup.Alpha, isGreyed ? GreyedAlpha : 1);
        // The fade starts from the alpha now on screen, so turning back halfway, say at 0.6, makes
        // no jump.
        counter_temporal_alpha = 0;
    }

    void ShowLaunch(bool isShown) => (buttonGrenade.Object.IsOn, buttonActivate.Object.IsOn) = (isShown, !isShown);
}
