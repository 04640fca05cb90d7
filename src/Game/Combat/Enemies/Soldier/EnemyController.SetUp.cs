namespace Halvex.Game;

// What is prepared once, while the mission is built, so that nothing has to be loaded in play.
public partial class EnemyController
{
    const int BulletLineCount = 16;
    const string DefaultBulletLine = "Prefabs/bulletline_enemy";

    public string weapon_prefab = "AK47_game";
    public SceneObject? weapon_object;
    public bool hasdifferentbullet;
    public string differentbullet_resource = "";

    public bool LeaveCorpse = true;
    public bool DetectCorpses = true;
    public float FOV = 60;
    public int CorpseLayer = 15;
    public Corpse? corpse;
    public CorpseSensor? corpseSensor;
    public List<Transform> KeepLayerChildren = [];

    List<Collider> colliders = [];
    Ragdoll ragdoll;
    SoldierSigns signs;
    SoldierSounds sounds;
    AimIK? aimIK;
    Art.Person? person;
    SceneObject? poolBalasRoot;

    public void PreStart()
    {
        if (initialized)
        {
            if (isRigidbodyActivated) Revive();
            return;
        }

        FindParts();
        colliders = EnemyBodyParameter.MarkBones(tr);
        ActivateColliders(true);
        sounds = new SoldierSounds(this);
        initializeCorpseLogic();
        ragdoll = new Ragdoll(tr);
        createweaponmodels();
        if (!isZombie) createPoolBalas();
        frecuenciaDisparo = IsSniper || IsBazooka ? SniperShootFrequency : MachinegunShootFrequency;
        signs.ShowHealth(1);
        CalculateInitialPositionAndRotation();
        initializeShieldLogic();
        initializeShotgunLogic();
        initialized = true;
    }

    /// True makes the body's colliders triggers, as they are while he lives; false makes them solid.
    public void ActivateColliders(bool value)
    {
        foreach (var collider in colliders) collider.IsTrigger = value;
    }

    void FindParts()
    {
        tr = Transform;
        anim = Get<Animator>();
        aimIK = Get<AimIK>();
        person = Get<Art.Person>();
        meshrenderer = GetInChildren<SkinnedMeshRenderer>(includeOff: true);
        Hips ??= tr.FindDeep("Hips");
        Spine2 ??= tr.FindDeep("Spine2");
        Head ??= tr.FindDeep("Head");
        weapon_spawn ??= tr.FindDeep("Weapon");
        ContourHint ??= Get<DrawContour>();
        Shield ??= GetInChildren<DestructibleShield>(includeOff: true);
        signs = GetInChildren<SoldierSigns>(includeOff: true);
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
            corpseSensor.RaycastLayer = shootingMask | 1 << CorpseLayer;
        }
    }

    SceneObject AddMarker(string name, Transform parent)
    {
        var marker = new SceneObject(name, parent) { Layer = CorpseLayer };
        KeepLayerChildren.Add(marker.Transform);
        return marker;
    }

    public void createweaponmodels()
    {
        if (weapon_object != null || (isZombie && !z_hasweapon)) return;
        muzzle_spawn = weapon_spawn;
        weapon_object = Resources.Spawn("KorvanePrefabs/weapons/" + weapon_prefab, weapon_spawn);
        if (weapon_object?.Get<EnemyWeapon>() is not { } weapon) return;

        muzzle_spawn = weapon.SpawnBulletTransform;
        muzzle_flash = weapon.MuzzleFlash;
        sounds.OwnShot = weapon.Shot;
        hide_muzzleFlash();
        if (!IsSniper && !IsBazooka) return;

        laser_line_obj =
            Resources.Spawn(IsSniper ? "KorvanePrefabs/laser_line" : "KorvanePrefabs/laser_line_bazooka", muzzle_spawn);
        ShowLaser(false);
        if (muzzle_flash != null) muzzle_flash.Transform.LocalScale = new Vector3(2);
    }

    void createPoolBalas()
    {
        poolBalasRoot = new SceneObject("poolBalasEnemy" + Name) { IsOn = false };
        var different = hasdifferentbullet ? Resources.Load<bulletTrailMove>(differentbullet_resource) : null;
        bulletLineTemplate = different ?? Resources.Load<bulletTrailMove>(DefaultBulletLine);
        if (bulletLineTemplate == null) return;
        for (int i = 0; i < BulletLineCount; i++) AddBulletLine();
    }

    bulletTrailMove AddBulletLine()
    {
        var line = bulletLineTemplate.Copy(poolBalasRoot.Transform);
        line.DestroyAutomatically = false;
        poolBalas.Add(line);
        return line;
    }

    void initializeShieldLogic()
    {
        if (Shield == null) return;
        Shield.Object.IsOn = true;
        if (HasShield) Shield.SetController(this);
        else Shield.PutAway();
    }

    void initializeShotgunLogic()
    {
        if (!IsShotgun) return;
        idleID = 0.5f;
        canShootOnWalking = true;
        WeaponType = 2;
        frecuencyShootMin = 2.5f;
        frecuenciaDisparo = 2.5f;
    }

    /// A spawner brings a fallen soldier back as a new one.
    void Revive()
    {
        StopAllRoutines();
        CancelInvoke();
        ragdoll.Stiffen();
        corpse.Live?.DisableCorpse();
        MoveChildrenToLayer(Object.Layer);
        ActivateColliders(true);

        damage = 0;
        isDead = isActivo = isRigidbodyActivated = false;
        isWaitToDoAlarm = isactiondaralarma = hasCalledAlarm = isBossAlerted = lookRandomlyOnAware = false;
        waitToMovingToCover = isMovingToCover = AwarePostInitialWalking = ForceToMoveFinalPoint = false;
        canRepath = true;
        counterloopingWays = 0;
        waypoints_bezier.Clear();
        CleanAccumulatedDamage();

        anim.Enabled = true;
        anim.Rebind();
        ResetToinitialParameters();
        createweaponmodels();
        if (HasShield) Shield.Live?.RestoreShield(0);
        signs.hideAwareSign();
        Enabled = true;
        Object.IsOn = true;
    }
}
