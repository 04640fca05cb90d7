/*
 * Seats a soldier on a vehicle and lets him work a mounted gun. TakeSeat ties him to a seat and
 * enters him as driver or passenger; bajarJeep undoes the driving pose and starts him shooting.
 * For a gun, buscaTorretaCercana claims it, ManTurret switches his pose and own weapon,
 * FollowTurret keeps him behind it, and FreeTurret gives it up. JeepEnMarcha and JeepAction
 * together decide whether he is driving.
 */
namespace Halvex.Game;

// On a vehicle, and behind a mounted gun.
public partial class EnemyController
{
    const string DriverRole = "conductor";
    const string PassengerRole = "paquete";
    const float GunReach = 1;
    const float GunTurnRate = 5;

    public JeepControllerAni? myjeep;

    /// "conductor", or "paquete" with the number of the seat.
    public string? JeepAction;
    public bool JeepEnMarcha;
    public bool parentnullondie;
    public TorretaController? mytorreta;

    bool hasbajadojeep;
    float burstEnd;
    float nextBurst;

    bool IsDriving => JeepEnMarcha && JeepAction == DriverRole;

    void TakeSeat()
    {
        // Set before IsDriving is read further down, which needs it to be true.
        JeepEnMarcha = true;
        // Whoever boards first brings it out: a seat that is switched off would switch him off too.
        myjeep!.Activar();
        ObjetoPadre = myjeep.JeepRoot;
        // A seat number beyond the vehicle's list puts him on its root instead.
        var seat = myjeep.posiciones_jeep.ElementAtOrDefault(SeatNumber()) ?? ObjetoPadre;
        tr.Parent = seat;
        PlaceOn(seat);
        Enlarge(Hips, new(0.5f, 0.37f, 0.5f));
        Enlarge(Spine2, new(0.6f, 0.41f, 0.5f));
        Enlarge(Head, new(0.4f));
        if (!IsDriving)
        {
            myjeep.pasajeros.Add(this);
            return;
        }

        myjeep.conductor = this;
        ShowDriving(true);
    }

    /// A rider is hard enough to hit as it is.
    static void Enlarge(Transform bone, Vector3 size) => bone.Get<BoxCollider>()?.Size = size;

    /// <summary>
    /// The driver has seat 0. "paquete3" gives 3, while a missing role, a bare "paquete" or a
    /// number outside 2 to 10 gives 1.
    /// </summary>
    int SeatNumber()
    {
        if (JeepAction == DriverRole) return 0;
        bool isNumbered = int.TryParse(JeepAction?.Replace(PassengerRole, ""), out int seat);
        return isNumbered && seat is >= 2 and <= 10 ? seat : 1;
    }

    void ShowDriving(bool isDriving)
    {
        anim.SetBool("isDriving", isDriving);
        anim.SetLayerWeight("Driving", isDriving ? 1 : 0);
        anim.SetLayerWeight("DrivingUp", isDriving ? 1 : 0);
        if (weapon_object != null) weapon_object.IsOn = !isDriving;
    }

    public void JeepParado() => JeepEnMarcha = false;

    public void bajarJeep()
    {
        if (hasbajadojeep || isDead) return;
        hasbajadojeep = true;
        // IsDriving depends on JeepEnMarcha, so this has to be asked before the flag is cleared
        // below.
        if (IsDriving && myjeep!.posicion_bajada_conductor is { } exit)
        {
            tr.Parent = exit;
            PlaceOn(exit);
        }
        JeepEnMarcha = false;
        ShowDriving(false);
        ActiveDisparar();
    }

    /// <summary>
    /// Starts a new period of 3 to 5 seconds and fires for its first 1 to 3. A period from 10 to 14
    /// with a burst of 2 seconds means fire until 12, then a pause.
    /// </summary>
    bool IsRiderBursting()
    {
        if (Time.Now > nextBurst)
        {
            nextBurst = Time.Now + Random.Range(3f, 5f);
            burstEnd = Time.Now + Random.Range(1f, 3f);
        }
        return Time.Now < burstEnd;
    }

    void buscaTorretaCercana()
    {
        if (cover_Actual.Live?.torretaAsociada.Live is not { isEmpty: true, isDamaged: false } gun) return;
        // Outside cover he must be within GunReach of the cover that the gun belongs to.
        if (!isCover && Vector3.Distance(tr.Position, cover_Actual!.Transform.Position) > GunReach) return;
        gun.myenemyasociado = this;
        gun.isEmpty = false;
        ManTurret(gun);
    }

    public void soltarTorreta()
    {
        ManTurret(null);
        buscarNuevaCobertura();
    }

    void ManTurret(TorretaController? gun)
    {
        mytorreta = gun;
        forceRotation = gun != null;
        anim.SetBool("isTorreta", gun != null);
        if (weapon_object != null) weapon_object.IsOn = gun == null;
    }

    void FollowTurret()
    {
        if (mytorreta!.isDamaged) return;
        // Points from the target to the gun, so the support's forward axis faces away from the
        // target.
        var back = Quaternion.LookRotation(mytorreta.Transform.Position - objetivoPlayer.Position);
        if (isAware) mytorreta.Swivel(Quaternion.Mix(mytorreta.soporte.Rotation, back, GunTurnRate * Time.Delta));
        // Done even while he is unaware and the gun stands still, and after the swivel, so that
        // the pose read is the current one.
        tr.SetPose(mytorreta.posenemypos.Position, mytorreta.posenemypos.Rotation);
    }

    void FreeTurret()
    {
        if (mytorreta == null) return;
        mytorreta.isEmpty = true;
        mytorreta.myenemyasociado = null;
        mytorreta = null;
    }
}
