namespace Halvex.Art;

/// A weapon as it is seen. Under a person's bone "Weapon" it tells his hands where to go and his shoulder how hard it kicks.
public class WeaponModel : Component, IHasArt
{
    const float FarFrom = 7;
    const float SecondsToForge = 0.05f;
    const float BarrelTurnPerShot = 25;

    public WeaponDesign Design = new();

    /// 1 for a rifle, 2.6 for a shotgun.
    public float Kick = 1;

    public MeshRenderer? Frame;

    /// The magazine, a launcher's warhead or a shotgun's pump.
    public MeshRenderer? LoosePart;

    /// A launcher's warhead is gone until the hand fetches the next.
    public void Fire()
    {
        if (Design.Family == WeaponFamily.Launcher) LoosePart.Live?.Enabled = false;
        if (Design.Family == WeaponFamily.Minigun) LoosePart.Live?.Transform.Rotate(new(0, 0, BarrelTurnPerShot));
    }

    /// Lets the loose part follow the left hand, which is `fromMagazine` away from where it would grasp the magazine.
    public void Handle(in Pose pose, Vector3 fromMagazine)
    {
        bool isInHand = pose.Left.OnMagazine > 0.98f;
        if (isInHand && pose.Left.Free > 0.5f && Design.Family == WeaponFamily.Launcher) LoosePart.Live?.Enabled = true;
        LoosePart.Live?.Transform.LocalPosition = Design.Family switch
        {
            WeaponFamily.Shotgun => Vector3.Back * pose.Pump,
            WeaponFamily.Minigun => Vector3.Up * Design.Hold.BoreHeight,
            _ => isInHand ? fromMagazine : Vector3.Zero,
        };
    }

    public void PrepareArt()
    {
        foreach (bool isLoose in (bool[])[false, true])
        {
            foreach (bool isNear in (bool[])[false, true])
                SceneArt.Prepare(KeyOf(isLoose, isNear), SecondsToForge, () => MeshOf(isLoose, isNear));
        }
    }

    protected override void OnLoaded()
    {
        Frame = Object.Add<MeshRenderer>();
        LoosePart = Child("Magazine", Vector3.Zero).Add<MeshRenderer>();
        Child("Muzzle", Design.Muzzle);
        Child("spawnweapon", Design.Muzzle);
        Child("handref", Design.Hold.Fore.Position);
    }

    protected override void OnCreated()
    {
        if (App.IsHeadless) return;
        Show(Frame, isLoose: false);
        Show(LoosePart, isLoose: true);
    }

    SceneObject Child(string name, Vector3 place)
    {
        var child = new SceneObject(name, Transform);
        child.Transform.LocalPosition = place;
        return child;
    }

    void Show(MeshRenderer? renderer, bool isLoose)
    {
        if (renderer == null || MeshOf(isLoose, isNear: true) is not { TriangleCount: > 0 } near) return;
        renderer.Mesh = near;
        renderer.FarMesh = MeshOf(isLoose, isNear: false);
        renderer.FarFrom = FarFrom;
    }

    ArtKey KeyOf(bool isLoose, bool isNear) => new(typeof(Gunsmith), ArtName.Of(Design, isLoose, isNear));

    Mesh MeshOf(bool isLoose, bool isNear) => SceneArt.Mesh(KeyOf(isLoose, isNear), () =>
    {
        var smith = new Gunsmith(Design, isNear);
        return (isLoose ? smith.LoosePart() : smith.Frame()).ToMesh();
    });
}
