namespace Halvex.Game;

/// The spider tank's fight. It patrols behind its force field, which opens while the rail gun aims. Without the rail gun it
/// has no field either and turns to its cannons; one leg less makes it limp, and the second fells it.
public partial class SpiderTankEvents : Component
{
    const float NeverIdles = 99999;
    const float EntranceDelay = 1;
    const float AlertDelay = 5;
    const float DeathDelay = 2;
    const int LegsToFell = 2;

    /// Shown on the label between the last leg and the fall.
    const float LastBreath = 0.01f;

    public SpiderController Spider;
    public SpiderDestructible RailGunPart;
    public DestructibleLegPartObserver[] ObservableLegsPieces = [];
    public SceneObject? ExplosionLegPrefab;

    /// Spawners of the scene: one sends a guard before each shot of the rail gun, the other every so many seconds afterwards.
    public string RailgunSpawnerName = "", FrequencySpawnerName = "";
    public float SpawnFrequency = 5;

    /// What Nuri says when the field first opens; a key of the text table.
    public string OpeningLine = "";

    public int RailGunInBetweenPatches = 3;

    /// Seconds for which it stands after a shot, and for which the rail gun is not ready after that.
    public float RailGunResumeTime = 3, RailgunPatchTime = 3;

    /// The patch on which it fires next, or -1, and the one that brings the guard.
    public int RailgunPatchIndex = -1, spawnIndex;

    Spawner? RailgunSpawner, FrequencySpawner;
    List<FootStepParticles> LegsFootsteps;
    BossEvent? bossEvent;
    Routine? spawnerCoroutine;
    LinePath? currentPath;
    int numLegsDestroyed;
    bool railgunTimeReady;

    SpiderMovementController Movement => Spider.Movement;

    SpiderLocomotion Locomotion => Movement.locomotion;

    SpiderTankForceField ForceField => Spider.ForceField!;

    SceneController sceneController => Spider.myscenecontroller;

    PlayerControl Player => sceneController.myplayercontrol;

    protected override void OnStarted()
    {
        RailgunSpawner = Scene.FindObject(RailgunSpawnerName)?.Get<Spawner>();
        FrequencySpawner = Scene.FindObject(FrequencySpawnerName)?.Get<Spawner>();
        LegsFootsteps = Spider.GetAllInChildren<FootStepParticles>();
        foreach (var observer in ObservableLegsPieces)
        {
            var leg = Locomotion.MotorLegs[observer.LegIndex];
            observer.DestructiblePart ??= leg.GetInChildren<SpiderDestructible>()!;
            observer.DestructedPosition ??= leg.Transform.Find("Trailing")!;
            observer.DestructiblePart.OnDestroyPart += OnPartDestroyed;
            observer.DestructiblePart.DisablePart();
        }
        RailGunPart.OnDestroyPart += OnRailGun_OnDestroyed;
        RailGunPart.EnablePart();

        Spider.EnableAlert(false);
        Spider.Aim.LaserLine?.Object.IsOn = false;
        ForceField.Object.IsOn = true;
        (Movement.IdleTime, Spider.isBoss) = (NeverIdles, true);
        bossEvent = Spider.Get<BossEvent>();
        if (sceneController != null) StartRoutine(waitUntilStart());
    }

    protected override void OnFrame()
    {
        RailGunPart.WeakSpot?.IsOn = !RailGunPart.IsDamaged && !ForceField.StopsShots;
        RailGunPart.ShowMark(RailGunPart.WeakSpot is { IsOn: true });
        bossEvent?.IsShielded = ForceField.StopsShots;
        bossEvent?.ScriptedHealth = Spider.isDamaged ? 0 : MathF.Max(1 - Progress() / (1 + LegsToFell), LastBreath);
    }

    /// The rail gun counts 1, as does each leg; of the legs that still stand, only the worst hurt.
    float Progress()
    {
        float worst = 0;
        foreach (var observer in ObservableLegsPieces)
            if (!observer.DestructiblePart.IsDamaged) worst = MathF.Max(worst, observer.DestructiblePart.ShareLost);
        return RailGunPart.ShareLost + numLegsDestroyed + worst;
    }

    // The robot's activation sets its movement up anew, so the patrol can begin only after it.
    IEnumerator waitUntilStart()
    {
        while (!Spider.IsActivo || !(sceneController.isPaused || sceneController.isplayingmision)) yield return null;
        yield return null;
        Movement.SetPatrollingState();
        Movement.PauseMovement();
        while (!sceneController.isplayingmision) yield return null;

        // Until the wave of its escort it only walks.
        Movement.ResumeMovement();
        while (sceneController.id_oleada_actual < RailgunSpawner?.HordeNumber) yield return null;
        sceneController.WaveHolder = Spider;
        while (!Player.IsAtHisCover) yield return null;
        yield return Wait.Seconds(EntranceDelay);
        bossEvent?.Enter();
        while (Player.IsInCutaway) yield return null;

        Log.Info("Ready to shoot the railgun!");
        railgunTimeReady = true;
        calculateNextShootablePatch();
        Movement.OnPatch_Change += OnPatch_Change_railgun;
        Movement.OnPatch_Change += OnPatch_Change_Spawn;
    }

    IEnumerator railgunReadyTimer(float time)
    {
        Log.Info("railgunReadyTimer start!");
        railgunTimeReady = false;
        yield return Wait.Seconds(time);
        Log.Info("railgunReadyTimer end!");
        railgunTimeReady = true;
    }

    void calculateNextShootablePatch()
    {
        Log.Info("Calculating next shotable patch...");
        currentPath = Movement.CurrentPath;
        int here = Math.Max(Movement.PatchData.index, 0);
        int found = currentPath == null ? -1 : currentPath.loop ? NextOnLoop(here) : NextOnOpenPath(here);
        if (found >= 0 && currentPath!.loop) spawnIndex = (found + currentPath.PatchesCount - 1) % currentPath.PatchesCount;
        else if (found >= 0) spawnIndex = found > RailgunPatchIndex + 1 ? found - 1 : found;
        RailgunPatchIndex = found;
        Log.Info("calculateNextShootablePatch:  shootIdx= " + found);
    }

    /// The first patch that allows a shot beyond the ones in between.
    int NextOnLoop(int here)
    {
        for (int ahead = RailGunInBetweenPatches + 1; ahead <= RailGunInBetweenPatches + currentPath!.PatchesCount; ahead++)
        {
            int patch = (here + ahead) % currentPath.PatchesCount;
            if (currentPath.GetPatch(patch).CanShoot) return patch;
        }
        return -1;
    }

    /// The last patch that allows a shot among the next few.
    int NextOnOpenPath(int here)
    {
        int last = Math.Min(here + RailGunInBetweenPatches, currentPath!.PatchesCount) - 1;
        return last < here ? -1 : Array.FindLastIndex(currentPath.patches, last, last - here + 1, patch => patch.CanShoot);
    }

    void OnPatch_Change_railgun(LinePatch p)
    {
        if (Movement.CurrentPath != currentPath || RailgunPatchIndex < 0) calculateNextShootablePatch();
        if (Movement.PatchData.index != RailgunPatchIndex || !p.CanShoot || !railgunTimeReady) return;

        if (sceneController.isplayingmision && Spider.IsActivo)
        {
            Spider.ShootRailGun(RailGunResumeTime);
            StartRoutine(WaitAndBlipShield(RailGunResumeTime + Spider.Aim.RailGunAnimTime));
        }
        calculateNextShootablePatch();
        StartRoutine(railgunReadyTimer(RailGunResumeTime + RailgunPatchTime));
    }

    void OnPatch_Change_Spawn(LinePatch p)
    {
        bool isPatrolling = Movement.CurrentState == SpiderMovementController.SpiderFSMState.Patrolling;
        if (isPatrolling && Movement.PatchData.index == spawnIndex && sceneController.isplayingmision) RailgunSpawner?.Spawn();
    }

    IEnumerator WaitAndBlipShield(float enableDelay)
    {
        while (!Spider.Aim.IsInLOF(Player.Transform.Position)) yield return null;
        if (ForceField.IsDamaged) yield break;

        if (OpeningLine != "") sceneController.Hud.radio.Interrupt("Nuri", OpeningLine);
        OpeningLine = "";
        ForceField.DisableForceField();
        Spider.AudioStartEscudo();
        if (Player.myspawnplayer.nextSpawnPlayerRight != null) Player.CanMovingToRightSpawn = true;
        if (Player.myspawnplayer.nextSpawnPlayerLeft != null) Player.CanMovingToLeftSpawn = true;
        yield return MissionPause.Pass(enableDelay);
        if (ForceField.IsDamaged) yield break;

        ForceField.EnableForceField();
        Spider.AudioStartEscudo();
    }

    void OnRailGun_OnDestroyed(SpiderPart railgun)
    {
        Movement.OnPatch_Change -= OnPatch_Change_railgun;
        Movement.OnPatch_Change -= OnPatch_Change_Spawn;
        RailgunSpawner?.Clean();
        Spider.CancelRailGun();
        Play(RailgunDestroyedAnim());
        ForceField.DestroyForceField();
        StartRoutine(waitSpawmAndEnableAlert(AlertDelay));
        sceneController.PlayerDetected();
        sceneController.ForzarSiguienteOleada();

        // From now on the flags say where the cannons may fire.
        var patches = Movement.CurrentPath?.patches ?? [];
        for (int i = 0; i < patches.Length; i++) patches[i].CanShoot = (i + 1) % (RailGunInBetweenPatches + 1) == 0;
    }

    IEnumerator waitSpawmAndEnableAlert(float time)
    {
        yield return Wait.Seconds(time);
        if (numLegsDestroyed == 0) spawnerCoroutine = StartRoutine(spawnCoroutine());
        Spider.EnableAlert(true);
        if (numLegsDestroyed < LegsToFell) Spider.Sense();
    }

    IEnumerator spawnCoroutine()
    {
        while (Spider.IsAlive)
        {
            FrequencySpawner?.Spawn();
            yield return Wait.Seconds(SpawnFrequency);
        }
    }

    void OnPartDestroyed(SpiderDestructible part)
    {
        if (Array.Find(ObservableLegsPieces, observer => observer.DestructiblePart == part) is not { } lost) return;
        Log.Info("Part destroyed: " + Locomotion.MotorLegs[lost.LegIndex].Name);
        numLegsDestroyed++;
        StopRoutine(spawnerCoroutine);
        Spider.StopAttack();
        Play(OnLegDestroyedAnim(lost));
        if (numLegsDestroyed == LegsToFell) StartRoutine(waitAndDie(DeathDelay));
    }

    IEnumerator waitAndDie(float time)
    {
        FrequencySpawner?.Clean();
        yield return Wait.Seconds(time);

        StopRoutine(bodyAnim);
        Locomotion.StopAllLegs();
        foreach (var observer in ObservableLegsPieces)
        {
            observer.DestructiblePart.AssociatedCollider!.Enabled = true;
            foreach (var piece in observer.DestructiblePart.Children) piece.AssociatedCollider!.Enabled = false;
        }
        bossEvent?.DropGuard();
        Spider.ApplyDamage(Spider.damage_global, Vector3.Zero, Vector3.Zero);

        // The feet stay where they are, so the legs splay as the hull comes down.
        Locomotion.HoldOnPosition(HoldSeconds, HoldTilt);
    }
}
