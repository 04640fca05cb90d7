/*
 * Wears a piece down in stages and carries out its end. ApplyDamage calls Crumble while health
 * remains after a hit, and Break once it is used up. Break sets isDamaged first, since the checks
 * of linked parents read it, then frees the body, shows the wreck, sets off linked objects and
 * blasts what stands near. Other pieces are broken through AutoDestruction with a delay, so a
 * chain runs on over time and not within one call.
 */
namespace Halvex.Game;

// What happens as its health runs out: parts fall off, it breaks, and it takes others with it.
public partial class DestructionSimple
{
    const float BlastDamageFactor = 3;
    const float BlastOutwardPush = 0.25f;

    public bool DesParentar = true;
    public Transform? EmparentarAObj;

    /// Shown in place of the intact piece.
    public SceneObject? PrefabDestroyed;

    public Clip? BreakSound;
    public bool changeLayerOnDestroyed;
    public List<SceneObject?> additionalObjectsToChangeLayerOnDestroyed = [];

    /// The layer of the wreck, not a tag. With a PrefabDestroyed the piece always takes it, else with changeLayerOnDestroyed.
    public int tagOnDestroyed = Layers.Wreckage;

    public List<SceneObject?> HideObjOnDestroyed = [];
    public List<SceneObject?> ShowObjOnDestroyed = [];
    public List<DestructionSimple?> ObjsToDestroyOnDestroyed = [];
    public List<DestructionSimple?> ObjsToActivateRigidbodyOnDestroyed = [];
    public SceneObject? AddRigidbodyOtherObject;
    public float MassOtherObject = 1;
    public Component? functionToActivateOnDestroyed;
    public string functionToCall = "";
    public JeepControllerAni? JeepLinked;

    public List<DestructionSimple?> ObjsToDestroy30 = [];
    public List<SceneObject?> ObjsToShow30 = [];
    public List<DestructionSimple?> ObjsToDestroy60 = [];

    /// Each of these falls once all of its own ObjectosLinkableHijos are broken.
    public List<DestructionSimple?> ObjectosLinkablePadre = [];

    public List<DestructionSimple?> ObjectosLinkableHijos = [];

    public bool afectaEnemigosOnDestroyed;
    public LayerMask LayerEnemies;
    public float radioExpansion = 2;
    public float FuerzaExplosion = 5;
    public bool afectaPlayerOnDestroyed;
    public float radioExpansionPlayer = 2;
    public float DamageToPlayer = 5;
    public bool ExplosionOnDestroyed;
    public TipoExplosion _tipoExplosion;

    bool ObjsToDestroy30Activated, ObjsToDestroy60Activated;

    /// <summary>
    /// One heavy hit can pass both stages, and one that uses up the health goes to Break without
    /// either. With 50 health, a hit of 35 loses a share of 0.7 and sets off both lists.
    /// </summary>
    void Crumble()
    {
        if (LostShare >= 0.3f && !ObjsToDestroy30Activated)
        {
            ObjsToDestroy30Activated = true;
            ShowWear(stage: 1);
            BreakInTurn(ObjsToDestroy30, 0.1f);
            ObjsToShow30.SwitchAll(true);
        }
        if (LostShare >= 0.6f && !ObjsToDestroy60Activated)
        {
            ObjsToDestroy60Activated = true;
            ShowWear(stage: 2);
            BreakInTurn(ObjsToDestroy60, 0.1f);
        }
    }

    /// Only cover sags: a scaffold would sink away under the man who stands on it.
    void ShowWear(int stage)
    {
        if (!ExcluirSiempre) Get<Art.Prop>()?.ShowWear(stage);
    }

    void Break(Vector3 point)
    {
        // An indestructible piece goes through the rest of this without counting as broken: it
        // adds nothing to the objectives, does not bring down its parents, and can come here again
        // with the next hit.
        isDamaged = !isIndestructible;
        if (isDamaged && tipoObjeto != ObjetoData.TipoObjeto.none && !IsPlayersCover) MissionTempData.AddDestroyedObject(new(tipoObjeto));
        Sound.PlayAt(BreakSound, Transform.Position);
        ComeLoose();
        ShowWreck();
        SetOffLinks();
        if (afectaEnemigosOnDestroyed) BlastEnemies();
        if (afectaPlayerOnDestroyed) BlastPlayer();

        // A child that is gone counts as broken, and a parent with an empty list falls at once.
        // The short delay lets this break finish before the parent's begins.
        foreach (var parent in ObjectosLinkablePadre)
            if (parent != null && parent.ObjectosLinkableHijos.TrueForAll(child => child == null || child.isDamaged))
                parent.AutoDestruction(point, 0.01f);
        if (isDamaged && AfectaCoverEnemigos)
            foreach (var cover in CoberturaEnemigoAsociada) cover.Live?.checkIntegridaCobertura();
        if (ExplosionOnDestroyed) Explode();

        // A check still waiting could put the mark back on the broken piece.
        CancelInvoke(nameof(CheckActivateTargetting));
        if (hasTargettingMark) TargettingScreen.instance.Live?.DestroyTargetting(Object);
        if (showHint) HintCanvas.Live?.IsOn = false;
    }

    void ShowWreck()
    {
        // Without a separate wreck the piece itself is what lies about, so it is set to come to
        // rest after StopOnTime.
        if (PrefabDestroyed == null)
        {
            ManualDestruction();
        }
        else
        {
            Get<Renderer>()?.Enabled = false;
            // The holes would otherwise hang in the air where the hidden surface was.
            BulletHoles.WipeFrom(Transform);
            Object.Layer = tagOnDestroyed;
            PrefabDestroyed.IsOn = true;
        }

        if (!changeLayerOnDestroyed) return;
        Object.Layer = tagOnDestroyed;
        foreach (var other in additionalObjectsToChangeLayerOnDestroyed) other.Live?.Layer = tagOnDestroyed;
    }

    void SetOffLinks()
    {
        LoosenOtherObject();
        // The component is switched on before the call, since one like HackOnStart cuts nothing
        // while disabled. Its manual_cutter reads LastHitPoint, which ApplyDamage has set by now.
        if (functionToActivateOnDestroyed != null)
        {
            functionToActivateOnDestroyed.Enabled = true;
            if (!string.IsNullOrEmpty(functionToCall)) functionToActivateOnDestroyed.Object.Send(functionToCall);
        }
        if (JeepLinked.Live is { Enabled: true } jeep) jeep.destruyeJeep();

        HideObjOnDestroyed.SwitchAll(false);
        ShowObjOnDestroyed.SwitchAll(true);
        BreakInTurn(ObjsToDestroyOnDestroyed.FindAll(piece => piece != null), 0.2f);
        foreach (var piece in ObjsToActivateRigidbodyOnDestroyed) piece.Live?.SwitchPhysics(true);
    }

    /// <summary>
    /// Piece i breaks after interval * (i + 1) seconds: at 0.1 the first three go after 0.1, 0.2
    /// and 0.3. An empty entry still takes up its turn; SetOffLinks filters its list first and so
    /// leaves no gaps.
    /// </summary>
    void BreakInTurn(List<DestructionSimple?> pieces, float interval)
    {
        for (int i = 0; i < pieces.Count; i++) pieces[i].Live?.AutoDestruction(Transform.Position, interval * (i + 1));
    }

    void BlastEnemies()
    {
        var centre = Transform.Position;
        List<Collider> reached = [];
        Physics.OverlapSphere(centre, radioExpansion, LayerEnemies, reached);

        HashSet<EnemyController> struck = [];
        foreach (var part in reached)
        {
            // The sphere also finds colliders that only reach into it; their own position must lie
            // within the radius too.
            if (part == null || Vector3.Distance(part.Transform.Position, centre) > radioExpansion) continue;
            var enemy = part.GetInParent<EnemyController>();
            // An enemy may be found through several colliders, and the set lets the blast strike
            // him once. Those already dead are left out, so the count below holds only kills of
            // this blast.
            if (enemy is { isActivo: true, isDead: false } && struck.Add(enemy)) Throw(enemy, part.ClosestPoint(centre));
        }
        CountKills(struck.Count(enemy => enemy.isDead));
    }

    void Throw(EnemyController enemy, Vector3 point)
    {
        enemy.Transform.Parent = null;
        var outwards = (enemy.Transform.Position - Transform.Position).Normalized;
        // With the usual values this is 0.25 outwards and 5 up, so he is tossed rather than
        // shoved.
        var force = outwards * BlastOutwardPush + Vector3.Up * FuerzaExplosion;
        enemy.ApplyDamage(
            enemy.damage_objetive, BlastDamageFactor, force, enemy.Hips, point, EnemyBodyParameter.partesCuerpo.pecho, false);
    }

    static void CountKills(int kills)
    {
        KillCount.Note(kills);
        MissionTempData.num_maxmuertosExplosion = Math.Max(MissionTempData.num_maxmuertosExplosion, kills);
        MissionTempData.num_totalmuertosExplosion += kills;
    }

    void BlastPlayer()
    {
        if (Mission?.myplayercontrol.Live is not { } player) return;
        var fromPlayer = Transform.Position - player.Transform.Position;
        // Within the radius he takes the whole damage; distance does not lessen it.
        if (fromPlayer.Length() <= radioExpansionPlayer)
            player.ApplyDirectDamage(DamageToPlayer, fromPlayer, Transform.Position, PlayerControl.origenDamage.destruible);
    }

    void Explode()
    {
        string effect = _tipoExplosion switch
        {
            TipoExplosion.grenade => "GrenadeExplosion",
            TipoExplosion.helium => "HeliumExplosion",
            TipoExplosion.misil => "misilExplosion",
            TipoExplosion.pantalla => "PantallaExplosion",
            _ => "explosionFX",
        };
        Resources.Spawn(BulletHoles.Folder + effect, Transform.Position, Quaternion.Identity);
        Mission?.ReportBlast(Transform.Position);
        Mission?.mymegafilter.Live?.StartShockWave(
            Transform.Position, MaxRadius: 3.8f, toTimeWave: 5, Amplitude: 0.04f, isNearPlayer: false);
    }
}
