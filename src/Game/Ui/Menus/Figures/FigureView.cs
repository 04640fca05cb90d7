namespace Halvex.Game;

/// A hero with his weapon, or a weapon alone, in 3D inside a box of the interface. Dragging turns it, and it coasts.
public class FigureView : Component, IDrag
{
    const float StandsHeight = 900, StandsApart = 40;
    const float DegreesPerUnit = 0.5f, Friction = 2;
    const float UpgradeSeconds = 1.5f;

    /// A weapon is enlarged until its muzzle lies so many metres from the middle.
    const float MuzzleReach = 0.64f, MostEnlarged = 1.4f;
    const float PlinthUnderWeapon = 0.66f;

    /// The turn at which a hero faces the viewer a little from the side, and a weapon shows its whole flank.
    const float HeroYaw = 165, WeaponYaw = 220;

    /// Degrees a second at which it turns while nobody holds it.
    public float spin;

    /// Off, the weapon sits as the catalogue has it for the equipment screen; on, as for a hero's own window.
    public bool isDetail;

    RawImage screen;
    Camera? eye;
    SceneObject? playerobj_selected, weaponobj_actual;
    float deltamoving;
    bool isHeld;

    public FigureStand Stand { get; private set; }
    public AnimCharacterMenu? Hero => playerobj_selected.Live?.Get<AnimCharacterMenu>();

    Transform Turntable => playerobj_selected != null ? Stand.baseplayerRef : Stand.baseweapon_Ref;

    /// With the weapon that is chosen for his way to fight, unless another is given.
    public void Show(DataCharacter character, DataWeapon? weapon = null)
    {
        Clear(Stand.CameraPlayer);
        Vector3 angles = character.offsetMenuRotation + Vector3.Up * HeroYaw;
        playerobj_selected = Put(character.formenus_prefab_delayed, Stand.baseplayerRef, character.offsetMenuPosition, angles);

        LoadCartas.UpdateActualWeaponsDatabyMode();
        weapon ??= LoadCartas.SelectedWeapon(character.tipoPlayer);
        if (Hero is not { } hero || weapon?.formenus_prefab_delayed is not { } model) return;

        DataWeapon.offsetbyCharacter grip = weapon.offsets.Find(offset => offset.idCharacter == character.id) ?? new();
        weaponobj_actual = isDetail
            ? Put(model, hero.HandWeaponReference!, grip.detailmenu_pos, grip.detailmenu_ros)
            : Put(model, hero.HandWeaponReference!, grip.menu_pos, grip.menu_rot);
        if (weaponobj_actual != null) hero.UpdateWeaponHandReference(weaponobj_actual);
    }

    public void Show(DataWeapon weapon)
    {
        Clear(Stand.CameraWeapon);
        Vector3 angles = weapon.offsetMenuRotation + Vector3.Up * WeaponYaw;
        weaponobj_actual = Put(weapon.formenus_prefab_delayed, Stand.idle.Transform, weapon.offsetMenuPosition, angles);
        Stand.baseplayerRef.LocalScale = new(PlinthUnderWeapon);
        if (weaponobj_actual?.Transform.Find("Muzzle") is not { } muzzle) return;

        float reach = Stand.idle.Transform.InverseTransformPoint(muzzle.Position).Length();
        Stand.baseweapon_Ref.LocalScale = new(MathF.Min(MuzzleReach / reach, MostEnlarged));
    }

    public void InvokeUpgrade()
    {
        (Stand.idle.Enabled, Stand.upgrade.Enabled) = (false, true);
        Stand.upgrade.Starting();
        CancelInvoke(nameof(InvokeOriginal));
        Invoke(nameof(InvokeOriginal), UpgradeSeconds);
    }

    public void InvokeOriginal() => (Stand.idle.Enabled, Stand.upgrade.Enabled) = (true, false);

    public void OnDragBegin(Pointer pointer) => isHeld = true;

    public void OnDrag(Pointer pointer)
    {
        Turn(pointer.Delta.X * DegreesPerUnit);
        if (Time.UnscaledDelta > 0) deltamoving = pointer.Delta.X * DegreesPerUnit / Time.UnscaledDelta;
    }

    public void OnDragEnd(Pointer pointer) => isHeld = false;

    protected override void OnCreated()
    {
        float beside = Scene.FindAll<FigureStand>(includeOff: true).Select(other => other.Transform.Position.X).Append(0).Max();
        Stand = Resources.Spawn<FigureStand>("KorvanePrefabs/FigureStand")!;
        Stand.Transform.Position = new(beside + StandsApart, StandsHeight, 0);
        screen = Object.Add<RawImage>();
        Clear(Stand.CameraPlayer);
    }

    protected override void OnEnabled() => Stand.Object.IsOn = true;

    protected override void OnDisabled() => Stand.Live?.Object.IsOn = false;

    protected override void OnFrame()
    {
        // A hand that rests before it lets go throws nothing.
        deltamoving *= 1 - Maths.Clamp01((isHeld ? 10 : 1) * Friction * Time.UnscaledDelta);
        if (!isHeld) Turn((deltamoving + spin) * Time.UnscaledDelta);
    }

    /// The picture has as many pixels as the box.
    protected override void OnAfterFrame()
    {
        Vector2 size = Vector2.Max(Vector2.Round(screen.Box.Size * Ui.Scale), Vector2.One);
        if (screen.Texture?.Width != size.X || screen.Texture.Height != size.Y)
        {
            screen.Texture?.Release();
            screen.Texture = new((int)size.X, (int)size.Y);
        }
        eye!.Target = screen.Texture;
    }

    protected override void OnDestroyed()
    {
        screen.Texture?.Release();
        Stand.Live?.Object.Destroy();
    }

    static SceneObject? Put(Asset<SceneObject>? model, Transform holder, Vector3 position, Vector3 angles)
    {
        SceneObject? copy = model?.Value?.Copy(holder);
        copy?.Transform.SetLocal(position, Quaternion.Euler(angles));
        copy?.SetLayerDeep(Layers.Showcase);
        return copy;
    }

    void Turn(float degrees) => Turntable.Rotate(new(0, -degrees, 0));

    void Clear(Camera camera)
    {
        weaponobj_actual.Live?.Destroy();
        playerobj_selected.Live?.Destroy();
        Stand.baseplayerRef.LocalRotation = Stand.baseweapon_Ref.LocalRotation = Quaternion.Identity;
        Stand.baseplayerRef.LocalScale = Vector3.One;
        deltamoving = 0;
        eye?.Enabled = false;
        eye = camera;
        eye.Enabled = true;
        // Without a target it would take the whole window for a frame.
        OnAfterFrame();
    }
}
