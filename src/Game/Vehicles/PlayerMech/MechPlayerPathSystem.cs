/*
 * Runs a walking machine through one mission, from the camera's fly-in to the player's death.
 * OnStarted switches the object off for other missions; otherwise it gathers the nodes and starts
 * checkStarting, which waits while FlyIntro raises temp_percentage_cam, shows the inside, and
 * hands the cockpit camera to the player once play begins. OnFrame does nothing until isActivo is
 * set, as Activate does. Advance then holds the machine at node idMechPos or calls Walk, which
 * takes it to the next node and raises the index.
 */
namespace Halvex.Game;

/// The walker that the player steers in one mission. A camera flies round it and into its cockpit; from then on it stands
/// at a node while that node's wave is fought, and walks on in a straight line when it is over.
public class MechPlayerPathSystem : Component
{
    const string FootstepSound = "KorvanePrefabs/AudioClips/Mech/sfx_res_mech_footsteps";
    const float RestAfterWave = 1;
    const float ClockRate = 0.5f;
    const float FollowRate = 6, TurnRate = 5;
    const float NodBySway = 5;
    const float StampShake = 0.55f;

    static readonly Vector3 behindMachine = new(0, 0, -3.6f);

    public string mission_to_activate = "";
    public bool isActivo;
    public SceneController? myscenecontroller;

    public Transform origenPath;
    public List<MechPlayerPosData> waypoints_mech = [];
    /// <summary>
    /// The node where the machine stands or which it is walking away from.
    /// </summary>
    public int idMechPos;
    public Transform MechPlayerTr;
    public float countertime;

    /// Twice its metres a second.
    public float Speed = 5;
    public float waittimebetweenoleadas;

    /// Lift and sway over one section. A foot comes down wherever the lift falls below 0.
    public Curve curvepisadas, curveOscilacion;

    public SceneObject mechexternal_obj, mechinternal_obj;
    public Animator? mechexternal_animator;
    public Camera CameraIntro, CameraCabinaOnly;
    public Transform initialTransPoint, finalTransPoint;
    public Curve aniCamPosCurve, aniCamRotCurve;
    public float counterTimeCamera;
    public float TimeLengthCamera = 1;
    public float temp_percentage_cam;
    public float PorcentageToChangeCamera = 0.9f;

    public Orvath_MechVision? mylookupfilter, shaderinCam;
    public Texture? shaderMask;
    public Color shaderColor = Color.White;

    public SoundSource? myaudiosource;
    public Clip? footstepAudioClip, Stamp;

    float lastLift;

    SceneController? Mission => myscenecontroller.Live ?? SceneController.instance.Live;
    PlayerControl? Player => Mission?.myplayercontrol.Live;
    bool IsPlaying => Mission is { isplayingmision: true };

    /// <summary>
    /// Without a mission_load, a header that names another mission switches the walker off. One
    /// that names this mission is passed over, and the controller's own name decides.
    /// </summary>
    string? LoadedMission => !string.IsNullOrEmpty(Korvane.mission_load) ? Korvane.mission_load
        : MLoadMission.missionconfigData?.missionstring is { Length: > 0 } header && header != mission_to_activate ? header
        : Mission?.mission_name;

    public void Activate()
    {
        isActivo = true;
        mechexternal_animator?.SetBool("isActivo", true);
    }

    public List<Vector3> GetBezierCurve(bool isLoop)
    {
        var nodes = waypoints_mech.ConvertAll(node => node.Transform);
        return Bezier.GetBezierCurve(nodes[0], nodes, nodes[^1], isLoop);
    }

    public IEnumerator checkStarting()
    {
        CameraIntro.Enabled = CameraCabinaOnly.Enabled = true;
        (mechexternal_obj.IsOn, mechinternal_obj.IsOn) = (true, false);

        // An intro that is cut short never gets that far, so the start of play moves him inside too.
        yield return Wait.Until(() => temp_percentage_cam >= PorcentageToChangeCamera || IsPlaying);
        mylookupfilter?.Enabled = true;
        ShowInside(true);

        yield return Wait.Until(() => IsPlaying);
        if (Player is { } player)
        {
            player.forceNoDamageOnAimTop();
            player.show_message_duckandcover = player.affectpisadas = false;
            // The parent comes first, since the zero pose that follows is measured from it.
            CameraCabinaOnly.Transform.Parent = CameraPlayerLinks.instance.CamaraPlayerLocal;
            CameraCabinaOnly.Transform.SetLocal(Vector3.Zero, Quaternion.Identity);
        }
        // Ends the fly-in, as OnFrame tests this switch; from here on the cockpit camera depends
        // on the player's AimCamera.
        CameraIntro.Object.IsOn = false;
    }

    // Not before: the mission controller and the camera rig may come later in the scene.
    protected override void OnStarted()
    {
        if (LoadedMission != mission_to_activate)
        {
            Object.IsOn = false;
            return;
        }

        // The order of the children is the order of the route, and those without MechPlayerPosData
        // are left out. At least one has to remain, because node 0 is read straight after.
        waypoints_mech = [.. origenPath.Children.Select(child => child.Get<MechPlayerPosData>()).OfType<MechPlayerPosData>()];
        idMechPos = 0;
        MechPlayerTr.Position = waypoints_mech[0].Transform.Position;
        StartRoutine(checkStarting());
        CameraIntro.Transform.SetPose(initialTransPoint.Position, initialTransPoint.Rotation);

        shaderinCam = CameraPlayerLinks.instance.Live?.CamaraPlayerLocal.Object
            .Attach(new Orvath_MechVision { Mask = shaderMask, visionColor = shaderColor });
        mylookupfilter?.Enabled = false;
        footstepAudioClip = Resources.Load<Clip>(FootstepSound);
        myaudiosource?.Clip = footstepAudioClip;
    }

    protected override void OnFrame()
    {
        // A pause holds the camera, rest and section clocks too, since they advance only below
        // this line.
        if (!isActivo || Mission is not { isPaused: false } mission) return;

        if (CameraIntro.Object.IsOn && !IsPlaying) FlyIntro();
        // The last node has no next one, so this test keeps Advance from reading past the end of
        // the list.
        if (idMechPos < waypoints_mech.Count - 1 && Player is not { isDead: true }) Advance(mission.id_oleada_actual);

        // The cockpit is drawn over every picture, so it gives way to whatever is shown from outside.
        bool isOver = mission.estadoescena == SceneController.EstadosEscena.finalmision;
        CameraCabinaOnly.Enabled = !isOver && (CameraIntro.Object.IsOn || Player is { AimCamera.Enabled: true });
        // Runs once for a death: ShowInside(false) turns the outer machine on, which makes this
        // test fail from the next frame.
        if (!mechexternal_obj.IsOn && Player is { isDead: true }) Collapse();
        mission.Hud.PanelArrowMasterCanvasGroup?.Alpha = 0;
    }

    /// The end screen's figure stands where the player was, which is the pilot's seat: it comes down to the ground.
    protected override void OnAfterFrame()
    {
        if (Mission is not { IsShowingPose: true }) return;
        (mechexternal_obj.IsOn, mechinternal_obj.IsOn) = (true, false);
        Player?.myspawnplayer.Transform.LocalPosition = behindMachine;
    }

    void FlyIntro()
    {
        counterTimeCamera += Time.Delta;
        float share = counterTimeCamera / TimeLengthCamera;
        // checkStarting compares this curve value, not the time, with PorcentageToChangeCamera. A
        // curve that never gets there leaves the view outside until play starts.
        temp_percentage_cam = aniCamPosCurve.Evaluate(share);
        CameraIntro.Transform.SetPose(
            Vector3.Lerp(initialTransPoint.Position, finalTransPoint.Position, Maths.Clamp01(temp_percentage_cam)),
            Quaternion.Mix(initialTransPoint.Rotation, finalTransPoint.Rotation, aniCamRotCurve.Evaluate(share)));
    }

    void Advance(int wave)
    {
        var node = waypoints_mech[idMechPos];
        // A node holds for waves up to its IdOleada: with 2, the machine stands through wave 2 and
        // leaves in wave 3, after RestAfterWave. The rest is reset only here, so a node whose wave
        // is already past is left without a new rest.
        if (node.IdOleada >= wave)
        {
            var facing = node.Transform.Rotation * Quaternion.Euler(node.dirShooting);
            MechPlayerTr.Rotation = Quaternion.Mix(MechPlayerTr.Rotation, facing, Time.Delta);
            waittimebetweenoleadas = 0;
            return;
        }

        waittimebetweenoleadas += Time.Delta;
        if (waittimebetweenoleadas > RestAfterWave) Walk(node.Transform, waypoints_mech[idMechPos + 1].Transform);
    }

    void Walk(Transform from, Transform to)
    {
        float length = Vector3.Distance(from.Position, to.Position);
        // With Speed 5 and a length of 10, share reaches 1 when countertime is 2, which takes 4
        // seconds at ClockRate 0.5. Two nodes at one place count as walked, which also avoids
        // dividing by 0.
        float share = length > 0 ? countertime * Speed / length : 1;
        var place = Vector3.Lerp(from.Position, to.Position, Maths.Clamp01(share));
        // The exact place runs along the straight line and the machine glides after it, so the
        // clock decides the arrival, not the machine's own position.
        MechPlayerTr.Position = Vector3.Mix(MechPlayerTr.Position, place, FollowRate * Time.Delta);
        var heading = Quaternion.Mix(from.Rotation, to.Rotation, share);
        MechPlayerTr.Rotation = Quaternion.Mix(MechPlayerTr.Rotation, heading, TurnRate * Time.Delta);
        if (IsPlaying) Rock(share);

        countertime += ClockRate * Time.Delta;
        if (footstepAudioClip != null && myaudiosource is { IsPlaying: false }) myaudiosource.Play();
        if (share < 1) return;

        countertime = 0;
        idMechPos++;
        myaudiosource?.Stop();
    }

    void Rock(float share)
    {
        float lift = curvepisadas.Evaluate(share), sway = PerFrame.Step(curveOscilacion.Evaluate(share));
        // Laid on top of the follow step, whose pull back to the line keeps the lifts from piling
        // up.
        MechPlayerTr.Position += Vector3.Up * PerFrame.Step(lift);
        MechPlayerTr.Rotation *= Quaternion.Euler(NodBySway * sway, 0, sway);
        // Only the frame that crosses below 0 stamps: lifts of 0.2, -0.1 and -0.3 give one stamp,
        // at -0.1.
        if (lift < 0 && lastLift >= 0)
        {
            Sound.Play(Stamp);
            Player?.Jolt(StampShake);
        }
        lastLift = lift;
    }

    void Collapse()
    {
        ShowInside(false);
        shaderinCam?.Enabled = false;
        // Advance no longer runs for a dead player, so Walk would not get to stop the sound.
        myaudiosource?.Stop();
        mechexternal_animator?.SetBool("isDeath", true);
    }

    /// From inside, the camera is where the pilot's eyes are, and he is not drawn.
    void ShowInside(bool isInside)
    {
        (mechexternal_obj.IsOn, mechinternal_obj.IsOn) = (!isInside, isInside);
        if (Player is not { } pilot) return;

        // Other kinds of renderer under the player are left as they are.
        foreach (var part in pilot.GetAllInChildren<Renderer>())
            if (part is MeshRenderer or SkinnedMeshRenderer) part.Enabled = !isInside;
    }
}
