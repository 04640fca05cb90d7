/*
 * Arms the player and keeps what his weapon shows and plays in step with its state.
 * createweaponmodels picks the data, hangs the model on the hand bone and finds the muzzle, then
 * initWeapon readies the PlayerWeapon, its flash and its sounds and ends in ChangeWeapon.
 * CurrentWeapon is what he fires now and ownWeapon what he was armed with, so code that changes
 * numbers must choose between them. The remaining methods serve single moments such as a shot, a
 * reload step, a boost or his death, and rely on this set-up having run.
 */
namespace Halvex.Game;

// The weapon in his hands: its model, its sounds, its flash.
public partial class PlayerControl
{
    const string PlayerSounds = "KorvanePrefabs/AudioClips/Player/";
    const float FlashTime = 0.05f;

    public PlayerWeapon CurrentWeapon;
    public DataWeapon? mydataweapon;
    public SoundSource myaudioSource;
    public List<Clip> fireAudioClips = [];
    public List<Clip> reloadAudioClips = [];

    /// The bone that carries the weapon.
    public Transform weapon_spawn;
    public SceneObject weapon_object_primaria;
    public Transform muzzle_spawn;
    /// <summary>
    /// World position from which streaks start outside the scope; set when the model is made, and
    /// not refreshed by the methods here.
    /// </summary>
    public Vector3 muzzle_pos, last_muzzle_pos;

    public Lamp? FlashLight => current_muzzle_flash.Live?.Get<Lamp>();

    Clip? undertone;
    Clip? chargeSFX;
    /// <summary>
    /// Null when the weapon has no pose for this character or he holds the tablet; the model then
    /// stays where it was put.
    /// </summary>
    DataWeapon.offsetbyCharacter? weaponPose;
    PlayerWeaponHelper? weapon_helper;
    SceneObject? current_muzzle_flash;
    SceneObject? shell;

    /// At a mounted gun that one is his current weapon.
    PlayerWeapon ownWeapon;

    /// <summary>
    /// At least rather than equal, since a boost that ends can leave more in the clip than it now
    /// holds.
    /// </summary>
    bool IsClipFull => CurrentWeapon.CurrentClip >= CurrentWeapon.CalculateClipSize();

    public void ChangeWeapon(PlayerWeapon weapon)
    {
        CurrentWeapon = weapon;
        hasballesta = weapon.WeaponParams.ballestaWeapon;
        TrimClip();
    }

    /// A clip holds less once a boost has ended, or a mounted gun has fired most of the reserve. This loses no bullet,
    /// since the reserve counts those in the clip, too.
    public void TrimClip()
    {
        CurrentWeapon.CurrentClip = Math.Min(CurrentWeapon.CurrentClip, CurrentWeapon.CalculateClipSize());
        ShowClip();
    }

    /// For levels that were bought while he already stood in the scene.
    public void TakeUpgrades()
    {
        if (mydataweapon == null) return;

        // Levels go into ownWeapon, not CurrentWeapon, so at a mounted gun they still reach the
        // weapon he carries.
        new WeaponLevels(mydataweapon).WriteInto(ownWeapon.WeaponParams);
        ownWeapon.Reload();
        ShowClip();
    }

    void createweaponmodels()
    {
        // A weapon imposed by the mission wins over the player's own choice.
        mydataweapon = MLoadMission.ImposedWeapon ?? SelectedWeapon();
        weaponPose = mydataweapon?.offsets.Find(pose => pose.idCharacter == characterPlayerID);
        weapon_object_primaria = mydataweapon?.forgame_prefab_delayed?.Value?.Copy(weapon_spawn) ?? StandInForMissingModel();
        weapon_helper = weapon_object_primaria.Get<PlayerWeaponHelper>();

        Transform model = weapon_object_primaria.Transform;
        model.LocalPosition = weaponPose?.game_posIdle ?? Vector3.Zero;
        model.LocalEulerAngles = weaponPose?.game_rotIdle ?? Vector3.Zero;
        // A model without a marked muzzle fires from its own root, so muzzle_spawn is set in
        // either case.
        muzzle_spawn = model.FindDeep("spawnweapon") ?? model;
        muzzle_pos = muzzle_spawn.Position;
        if (hasdrone) TakeTablet(model);
        else handIKSolver?.Target = model.FindDeep("handref");
        // A null-conditional assignment evaluates its right side only if there is a solver, so the
        // plain access behind it cannot meet a null. Without a target the solver is off.
        handIKSolver?.isActive = handIKSolver.Target != null;

        initWeapon(mydataweapon != null ? PlayerWeapon.Upgraded(mydataweapon) : new PlayerWeapon(), model);
    }

    /// The drone's pilot holds it in the left hand, and steers with the right.
    void TakeTablet(Transform model)
    {
        // With no pose, UpdateLocalPosRotWeapon leaves the tablet alone instead of pulling it back
        // to the weapon's place every frame.
        weaponPose = null;
        Get<Art.Person>()?.TakeInLeftHand(model);
        anim.SetBool("isTablet", true);
    }

    DataWeapon? SelectedWeapon()
    {
        var mode = hasfrancotirador ? modeplayer.mode_player.sniper
            : hasbazooka ? modeplayer.mode_player.bazooka
            : hasdrone ? modeplayer.mode_player.hacker
            : modeplayer.mode_player.submachinegun;
        // Nothing chosen for this mode yet, so the choice is refreshed and read once more; it may
        // still be null, which createweaponmodels handles.
        if (LoadCartas.SelectedWeapon(mode) == null) LoadCartas.UpdateActualWeaponsDatabyMode();
        return LoadCartas.SelectedWeapon(mode);
    }

    SceneObject StandInForMissingModel()
    {
        Announce("No weapon loaded!", 10, Korvane.enumcolores.negro, Korvane.enumcolores.rojo, hasPriority: true);
        var black = Korvane._color(Korvane.enumcolores.negro);
        myscenecontroller.Live?.UpdateMensajeUpper(LoadLanguage.gettext("Please restart the game"), 10, black, true);
        // An empty object under the hand bone lets the rest of the set-up run without a model; its
        // own transform then serves as the muzzle.
        return new SceneObject("NoWeapon", weapon_spawn);
    }

    void initWeapon(PlayerWeapon weapon, Transform model)
    {
        ownWeapon = weapon;
        weapon.Weapon = model;
        weapon.Muzzle = muzzle_spawn;
        weapon.FakeProjectile = weapon.IsProjectileVisible ? model.FindDeep(weapon.FakeProjectileName)?.Object : null;
        weapon.LoadParams();
        weapon.CreateProjectilesPool();
        weapon.Reload();

        current_muzzle_flash = weapon.MuzzleFlashName != ""
            ? model.FindDeep(weapon.MuzzleFlashName)?.Object
            : Resources.Spawn("Prefabs/MuzzleFlash", muzzle_spawn);
        // A recoilRatio of 1 keeps the flash at its normal size, 0 shrinks it to 0.75 and 2 widens
        // it to 1.25.
        current_muzzle_flash?.Transform.LocalScale = Vector3.One * (0.75f + 0.25f * weapon.WeaponParams.recoilRatio);
        // Off from the start, or the flash would show before the first shot.
        hide_muzzleFlash();
        LoadWeaponSfxs(weapon.WeaponParams, model);
        // Comes last because ChangeWeapon trims and shows the clip, which Reload has to fill
        // first.
        ChangeWeapon(weapon);
    }

    void LoadWeaponSfxs(WeaponParams weapon, Transform model)
    {
        var sounds = weapon.OverrideDefaultSfxs ? weapon.Sounds : DefaultSounds();
        myaudioSource.Spatial = 0;
        myaudioSource.Loop = sounds.LoopShoots;
        myaudioSource.Volume = sounds.Volume;
        myaudioSource.Pitch = sounds.Pitch;
        fireAudioClips = LoadClips(sounds.shootSfxs);
        // A weapon may bring its own shots but no reload sounds; the default ones then fill the
        // gap.
        reloadAudioClips = LoadClips((sounds.reloadSfxsNames.Count > 0 ? sounds : DefaultSounds()).reloadSfxsNames);
        // Has to follow the default clips and volume, since it overwrites them.
        if (hasfrancotirador && !weapon.OverrideDefaultSfxs) TakeMissionsSniperSounds();
        undertone = Resources.Load<Clip>(sounds.undertoneSfx);
        // Charge and wind-up sounds are read from the weapon itself, even when its shots and
        // reloads use the defaults.
        chargeSFX = Resources.Load<Clip>(weapon.Sounds.chargeSFX);

        if (weapon.Sounds.WeaponAudioSource == "" || anim.Behaviour<WeaponShootBehaviour>() is not { } windUp) return;
        windUp.Source = model.FindDeep(weapon.Sounds.WeaponAudioSource)?.Get<SoundSource>();
        windUp.OnBeforeShoot = Resources.Load<Clip>(weapon.Sounds.BeforeShootingAudioClip);
        windUp.OnEndShoot = Resources.Load<Clip>(weapon.Sounds.AfterShootingAudioClip);
    }

    void TakeMissionsSniperSounds()
    {
        if (myscenecontroller.Live is not { } mission) return;

        myaudioSource.Volume = 1;
        fireAudioClips = mission.fireAudioClips;
        reloadAudioClips = mission.reloadAudioClips;
    }

    /// <summary>
    /// Three reload parts match the three steps of Animation_OnReload; the bazooka and the drone
    /// have a single sound, so only step 0 is heard.
    /// </summary>
    WeaponSoundsParam DefaultSounds() => hasbazooka
        ? new()
        {
            shootSfxs = [PlayerSounds + "sfx_res_missiles_launcher"],
            reloadSfxsNames = [PlayerSounds + "sfx_res_reload_bolt"],
        }
        : new()
        {
            Volume = 0.7f,
            shootSfxs = [.. Enumerable.Range(0, 10).Select(i => $"{PlayerSounds}sfx_rt_gp_scarl_shot{i}")],
            reloadSfxsNames = hasdrone
                ? [PlayerSounds + "sfx_rt_gp_ak47_reload"]
                : [.. Enumerable.Range(1, 3).Select(i => $"{PlayerSounds}sfx_rt_gp_reload_part{i}")],
        };

    /// <summary>
    /// Paths that load nothing are dropped, so a list can be shorter than its paths or empty;
    /// whoever plays from it checks the count.
    /// </summary>
    static List<Clip> LoadClips(List<string> paths) => [.. paths.Select(Resources.Load<Clip>).OfType<Clip>()];

    /// Some weapons sit differently in the hands behind cover and at the shoulder.
    void UpdateLocalPosRotWeapon()
    {
        if (weaponPose == null) return;

        Transform model = weapon_object_primaria.Transform;
        Vector3 position = istercerapersona ? weaponPose.game_posIdle : weaponPose.game_posFire;
        Vector3 angles = istercerapersona ? weaponPose.game_rotIdle : weaponPose.game_rotFire;
        // Each frame covers a share of the remaining way, about 5% at 60 frames a second, so the
        // weapon glides between poses instead of jumping.
        model.LocalPosition = Vector3.Mix(model.LocalPosition, position, 3 * Time.Delta);
        model.LocalRotation = Quaternion.Mix(model.LocalRotation, Quaternion.Euler(angles), 3 * Time.Delta);
    }

    public Vector3 getMuzzlePosition()
    {
        // While the drone's camera is in use the shot comes from the drone, so dronplayercontrol
        // must be set by then.
        if (DroneCamera != null) return dronplayercontrol!.pointOfFire();

        // Through the scope the streak rises from below the lens.
        return scope_activated ? AimView.TransformPoint(new Vector3(0.05f, -0.25f, 1)) : muzzle_pos;
    }

    public void show_muzzleFlash()
    {
        var flash = scope_activated ? Rig.muzzle_flash_scope : current_muzzle_flash;
        if (Korvane.HIDE_MUZZLE || flash == null || DroneCamera != null) return;

        flash.IsOn = true;
        flash.Transform.LocalEulerAngles = new Vector3(0, 0, scope_activated ? 0 : Random.Fx.Range(0f, 360f));
        // The hide planned by the shot before would otherwise cut this flash short in rapid fire.
        CancelInvoke(nameof(hide_muzzleFlash));
        // Divided by the haste so that the flash keeps pace with the fight: at a haste of 2 it
        // lasts 0.025 seconds.
        Invoke(nameof(hide_muzzleFlash), FlashTime / CombatClock.Haste);
    }

    public void hide_muzzleFlash()
    {
        // Both flashes go off, because he may have raised or lowered the scope since the shot.
        current_muzzle_flash.Live?.IsOn = false;
        Rig?.muzzle_flash_scope?.IsOn = false;
    }

    public void FireSound(float volume)
    {
        // A looping sound that already plays covers the following shots too, until StopSound ends
        // it.
        if (fireAudioClips.Count == 0 || (myaudioSource.Loop && myaudioSource.IsPlaying)) return;

        // The film of the last shot shows a single bullet, for which the undertone is enough.
        if (!myaudioSource.Loop) myaudioSource.PlayOnce(Random.Fx.Pick(fireAudioClips), volume);
        else if (!lanzarbalafinal)
        {
            myaudioSource.Clip = Random.Fx.Pick(fireAudioClips);
            myaudioSource.Play();
            return;
        }
        if (undertone != null) myaudioSource.PlayOnce(undertone, volume * CurrentWeapon.WeaponParams.Sounds.UndertoneVolume);
    }

    public void StopSound() => myaudioSource.Stop();

    /// Ejects a cartridge case.
    public void Casquillo()
    {
        if (isLow || FiresItsOwnProjectile || hasdrone) return;
        shell?.Copy(weapon_spawn.Position + weapon_spawn.Forward * 0.2f, weapon_spawn.Rotation, ObjetoPadre.Live);
    }

    /// Called by the reload animation: 0 magazine out, 1 magazine in, 2 bolt.
    public void Animation_OnReload(int step)
    {
        // Any step other than 1 or 2 counts as 0, and a step beyond the loaded clips stays silent.
        int index = step is 1 or 2 ? step : 0;
        if (index < reloadAudioClips.Count) Sound.Play(reloadAudioClips[index], 1);
    }

    /// The weapon drops from his hands.
    public void WeaponFall()
    {
        // Without a collider the weapon could not land on anything, so it stays in his hands.
        if (weapon_object_primaria.Live?.Get<Collider>() is not { } shape) return;

        // Taken off the hand bone before it gets a body, so that physics moves it and not the arm.
        weapon_object_primaria.Transform.Parent = ObjetoPadre.Live;
        weapon_object_primaria.Layer = Layers.DeadPlayer;
        shape.Enabled = true;
        weapon_object_primaria.Add<RigidBody>();
    }

    public void Modify_Capacidad(float aumentoCapPrimaria)
    {
        var numbers = CurrentWeapon.WeaponParams;
        // Rounded up, so a small boost still adds a round: 0.25 on a clip of 30 gives 37.5, hence
        // 38. Repeated calls build on the enlarged clip.
        numbers.clipSize = Maths.CeilToInt((1 + aumentoCapPrimaria) * numbers.clipSize);
        CurrentWeapon.Reload();
        ShowClip();
    }

    public void Modify_Dispersion(float aumentodispersion)
    {
        // Both ends shrink by the same factor, and calls compound: 0.2 twice leaves 0.64 of the
        // spread, not 0.6.
        CurrentWeapon.WeaponParams.dispersionRatioMin *= 1 - aumentodispersion;
        CurrentWeapon.WeaponParams.dispersionRatioMax *= 1 - aumentodispersion;
    }

    /// <summary>
    /// Scales cadency down, so 0.2 leaves 80% of it. It works on CurrentWeapon, which at a mounted
    /// gun is that gun.
    /// </summary>
    public void Modify_VelocidadDisparo(float aumentovelocidad) => CurrentWeapon.WeaponParams.cadency *= 1 - aumentovelocidad;
}
