/*
 * Passes pose, speed and dance values to a menu figure's Animator and ties its hand to the weapon.
 * OnCreated finds the animator and applies idleID, and OnStarted hands over HSpeed. SetPose takes
 * an index into Poses.PosesList and switches the weapon and the hand solver to suit that pose.
 */
namespace Halvex.Game;

/// Drives a figure that is shown outside the fight: how it stands and holds its weapon, and its dance of victory.
public class AnimCharacterMenu : Component
{
    const int Dances = 6;
    const float DanceSeconds = 4;

    public Animator anim;
    public float idleID;
    public bool doanimation_equip;
    public bool canRunOnMenu = true;

    /// Handed to the animator as the figure starts.
    public float HSpeed;
    public Transform? HandWeaponReference;
    public HandIK? handIKSolver;
    public CharacterPosesData Poses;
    public int DefaultPose;

    Quaternion originalRot;

    public void UpdateWeaponHandReference(SceneObject weaponobj)
    {
        // A weapon without a child named handref leaves the solver and its earlier target as they
        // were.
        if (handIKSolver == null || weaponobj.Transform.Find("handref") is not { } WeaponHandRef) return;

        handIKSolver.Enabled = handIKSolver.isActive = true;
        handIKSolver.Target = WeaponHandRef;
    }

    public void ChangeIdle(float newindle) => anim?.SetFloat("idlePose", newindle);

    public void SetPose(int pose)
    {
        PoseNameValue chosen = Poses.PosesList[pose];
        ChangeIdle(chosen.Value);
        handIKSolver?.Enabled = chosen.HasWeapon;
        HandWeaponReference?.Object.IsOn = chosen.HasWeapon;
    }

    /// <summary>
    /// Stores the value only; OnStarted hands it to the animator, so call this before the figure
    /// starts.
    /// </summary>
    public void SetSpeed(float speed) => HSpeed = speed;

    public void Victory()
    {
        anim?.SetFloat("idDance", Random.Fx.Range(0, Dances));
        anim?.SetBool("isDancing", true);
        Invoke(nameof(EndVictory), DanceSeconds);
        Transform.LocalRotation = originalRot;
    }

    public void EndVictory() => anim?.SetBool("isDancing", false);

    protected override void OnCreated()
    {
        anim ??= Get<Animator>()!;
        originalRot = Transform.LocalRotation;
        ChangeIdle(idleID);
    }

    protected override void OnStarted()
    {
        // Noted again because FigureView.Put copies a figure first and turns it afterwards, which
        // can outdate the rotation from OnCreated.
        originalRot = Transform.LocalRotation;
        anim?.SetFloat("HSpeed", HSpeed);
        if (doanimation_equip) anim?.SetTrigger("Equip");
    }
}
