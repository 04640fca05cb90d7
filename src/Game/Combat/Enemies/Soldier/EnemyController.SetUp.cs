/*
 * Builds a soldier or dazed guard once and puts a fallen one back on his feet. The first PreStart
 * finds the body parts, marks the colliders, adds the corpse markers, arms him and fills the pool
 * of bullet lines; later steps use fields that earlier ones have set, so their order matters.
 * After that, PreStart does nothing for one who still stands, but sends one whose ragdoll is
 * active to Revive. Revive clears the state of his last life and goes through Arm again, while
 * colliders, sounds and markers are kept.
 */
namespace Halvex.Game;

// What is prepared once, while the mission is built, so that nothing has to be loaded in play.
public partial class EnemyController
{
    const int BulletLineCount = 16;
    const string DroneVision = "DRONEVISION_ON";
    const string DefaultBulletLine = "Prefabs/bulletline_enemy";

    public string weapon_prefab = "AK47_game";
    public SceneObject? weapon_object;
    public bool hasdifferentbullet;
    public string differentbullet_resource = "";

    public bool LeaveCorpse = true;
    public bool DetectCorpses = true;
    public float FOV = 60;
    public int CorpseLayer = Layers.CorpseMarkers;
    public Corpse? corpse;
    public CorpseSensor? corpseSensor;
    public List<Transform> KeepLayerChildren = [];

    readonly GroundShadows shadows = new();
    List<Collider> colliders = [];
    Ragdoll ragdoll;
    SoldierSigns signs;
    SoldierSounds sounds;
    BossEvent? bossEvent;
    /// <summary>
    /// Stays null beside a weapon made by createweaponmodel, and ReloadIfEmpty then does nothing.
    /// </summary>
    EnemyWeapon? gun;
    AimIK? aimIK;
    Art.Person? person;
    SceneObject? poolBalasRoot;

    OpponentData? Rival => IsTournamentBoss ? TournamentMissionTempData.opponentData : null;

    public void PreStart()
    {
        if (initialized)
        {
            if (isRigidbodyActivated) Revive();
            return;
        }

        FindParts();
        HideFromDroneVision();
        colliders = EnemyBodyParameter.MarkBones(tr);
        ActivateColliders(true);
        // Must exist before Arm, which hands it the gun's own shot sound.
        sounds = new SoldierSounds(this);
        initializeCorpseLogic();
        ragdoll = new Ragdoll(tr);
        Arm();
        if (!isZombie) createPoolBalas();
        // For a shotgun, initializeShotgunLogic replaces this with 2.5, so it has to run later.
        frecuenciaDisparo = IsSniper || IsBazooka ? SniperShootFrequency : MachinegunShootFrequency;
        signs.ShowHealth(1);
        UpdateLevelEnemy();
        CalculateInitialPositionAndRotation();
        initializeShieldLogic();
        initializeShotgunLogic();
        if (isZombie) ShowZombiePose();
        initialized = true;
    }

    /// True makes the body's colliders triggers, as they are while he lives; false makes them solid.
    public void ActivateColliders(bool value)
    {
        foreach (var collider in colliders) collider.IsTrigger = value;
    }

    /// The boss of a cup match bears the rival's name.
    public void UpdateLevelEnemy() => signs.ShowName(Rival?.name);

    void HideFromDroneVision()
    {
        // Asks the shared material first, so that Material is touched only for a skin with the
        // keyword on.
        if (meshrenderer?.SharedMaterial is { } skin && skin.HasKeyword(DroneVision))
            meshrenderer.Material.SetKeyword(DroneVision, false);
    }

    void FindParts()
    {
        tr = Transform;
        anim = Get<Animator>()!;
        shootingLayer = anim.LayerIndex("Shooting");
        aimIK = Get<AimIK>();
        person = Get<Art.Person>();
        bossEvent = Get<BossEvent>();
        meshrenderer = GetInChildren<SkinnedMeshRenderer>(includeOff: true);
        // From here on, a part assigned beforehand is kept, and only an empty field is filled by a
        // search.
        Hips ??= tr.FindDeep("Hips")!;
        Spine2 ??= tr.FindDeep("Spine2")!;
        Head ??= tr.FindDeep("Head")!;
        weapon_spawn ??= tr.FindDeep("Weapon")!;
        ContourHint ??= Get<DrawContour>();
        Shield ??= GetInChildren<DestructibleShield>(includeOff: true);
        signs = GetInChildren<SoldierSigns>(includeOff: true)!;
    }

    void initializeCorpseLogic()
    {
        if (LeaveCorpse && corpse == null)
        {
            corpse = AddMarker("corpse", tr).Add<Corpse>();
            corpse.Enemy = this;
            corpse.CreateCorpse(colliders);
        }
        if (DetectCorpses && corpseSensor == null)
        {
            corpseSensor = AddMarker("corpse_sensor", Head).Add<CorpseSensor>();
            corpseSensor.Enemy = this;
            corpseSensor.AngleThresholdDegXZ = FOV;
            // The shift binds before the or: with a mask of 5 and layer 3 this is 5 | 8 = 13, so
            // the ray takes in the markers' layer besides those of shootingMask.
            corpseSensor.RaycastLayer = shootingMask | 1 << CorpseLayer;
        }
    }

    SceneObject AddMarker(string name, Transform parent)
    {
        var marker = new SceneObject(name, parent) { Layer = CorpseLayer };
        KeepLayerChildren.Add(marker.Transform);
        return marker;
    }

    /// <summary>
    /// Tries the rival's weapon first; if that leaves weapon_object null, createweaponmodels gives
    /// him weapon_prefab instead. Until a model offers a muzzle, shots start from weapon_spawn.
    /// </summary>
    void Arm()
    {
        muzzle_spawn = weapon_spawn;
        if (Rival is { selected_weapon: { } own, selected_character: { } character }) createweaponmodel(character.id, own);
        createweaponmodels();
    }

    /// One of the couriers' weapons, held as that courier holds it.
    public void createweaponmodel(int characterID, DataWeapon weapon)
    {
        if (isZombie && !z_hasweapon) return;
        var grip = weapon.offsets.Find(offset => offset.idCharacter == characterID);
        // Without a grip for this character, or without a model, the weapon he has is left as it
        // is.
        if (grip == null || weapon.forgame_prefab_delayed?.Value is not { } model) return;

        weapon_object.Live?.Destroy();
        weapon_object = model.Copy(weapon_spawn);
        weapon_object.Transform.SetLocal(grip.game_posIdle, Quaternion.Euler(grip.game_rotIdle));
        muzzle_spawn = weapon_object.Transform.FindDeep("Muzzle") ?? weapon_spawn;
    }

    public void createweaponmodels()
    {
        if (weapon_object != null || (isZombie && !z_hasweapon)) return;
        weapon_object = Resources.Spawn("KorvanePrefabs/weapons/" + weapon_prefab, weapon_spawn);
        gun = weapon_object?.Get<EnemyWeapon>();
        // A model without EnemyWeapon stays in his hand, but brings no muzzle, shot sound or
        // laser.
        if (gun == null) return;

        muzzle_spawn = gun.SpawnBulletTransform ?? weapon_spawn;
        muzzle_flash = gun.MuzzleFlash;
        sounds.OwnShot = gun.Shot;
        hide_muzzleFlash();
        if (!IsSniper && !IsBazooka) return;

        // Hangs from the muzzle, so muzzle_spawn must be settled first. Its mere presence makes
        // Shooting go through WarnWithLaser before a burst.
        laser_line_obj =
            Resources.Spawn(IsSniper ? "KorvanePrefabs/laser_line" : "KorvanePrefabs/laser_line_bazooka", muzzle_spawn);
        ShowLaser(false);
        if (muzzle_flash != null) muzzle_flash.Transform.LocalScale = new Vector3(2);
    }

    void createPoolBalas()
    {
        poolBalasRoot = new SceneObject("poolBalasEnemy" + Name) { IsOn = false };
        // A special line that cannot be loaded gives way to the default one; if that is missing
        // too, the pool stays empty.
        var different = hasdifferentbullet ? Resources.Load<bulletTrailMove>(differentbullet_resource) : null;
        bulletLineTemplate = different ?? Resources.Load<bulletTrailMove>(DefaultBulletLine);
        if (bulletLineTemplate == null) return;
        for (int i = 0; i < BulletLineCount; i++) AddBulletLine();
    }

    /// <summary>
    /// Needs the template and the root from createPoolBalas. The line must not destroy itself,
    /// since poolBalas goes on holding it.
    /// </summary>
    bulletTrailMove AddBulletLine()
    {
        var line = bulletLineTemplate!.Copy(poolBalasRoot!.Transform);
        line.DestroyAutomatically = false;
        poolBalas.Add(line);
        return line;
    }

    void initializeShieldLogic()
    {
        if (Shield == null) return;
        Shield.Show(HasShield);
        if (HasShield) Shield.SetController(this);
    }

    /// <summary>
    /// SHOTGUN is 2, so IsAutomatic turns false and StartBurst times no end for his own gun. Only
    /// the lower bound of the pause is set: with the default upper bound he waits 2.5 to 3.5
    /// seconds.
    /// </summary>
    void initializeShotgunLogic()
    {
        if (!IsShotgun) return;
        idleID = 0.5f;
        WalkingShootingThreshold = 0.6f;
        canShootOnWalking = true;
        WeaponType = (float)EnemyWeaponType.SHOTGUN;
        frecuencyShootMin = 2.5f;
        frecuenciaDisparo = 2.5f;
    }

    /// A spawner brings a fallen soldier back as a new one.
    void Revive()
    {
        // Routines and timers of his last life go first, or one of them could strike in the middle
        // of the new one.
        StopAllRoutines();
        CancelInvoke();
        ragdoll.Stiffen();
        corpse.Live?.DisableCorpse();
        MoveChildrenToLayer(Object.Layer);
        ActivateColliders(true);

        damage = 0;
        // With isRigidbodyActivated cleared, another PreStart leaves him alone until he has fallen
        // again.
        isDead = isActivo = HasLeft = isRigidbodyActivated = false;
        isWaitToDoAlarm = isactiondaralarma = hasCalledAlarm = isBossAlerted = lookRandomlyOnAware = false;
        waitToMovingToCover = isMovingToCover = AwarePostInitialWalking = ForceToMoveFinalPoint = false;
        isCowering = hasMissedCover = false;
        bulletsSinceReload = 0;
        canRepath = true;
        counterloopingWays = 0;
        waypoints_bezier.Clear();
        CleanAccumulatedDamage();

        anim.Enabled = true;
        anim.Rebind();
        ResetToinitialParameters();
        CalculateInitialPositionAndRotation();
        Arm();
        person.Live?.PutHatOn();
        signs.hideAwareSign();
        Enabled = true;
        Object.IsOn = true;
        if (HasShield) Shield.Live?.Renew();
    }
}
