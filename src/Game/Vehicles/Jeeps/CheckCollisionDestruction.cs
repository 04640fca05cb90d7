namespace Halvex.Game;

/// Feels ahead of a bumper with three short rays.
public class CheckCollisionDestruction : ScenerySmasher
{
    const float SideOffset = 0.5f, SideLength = 1;

    public LayerMask raycastLayers = Layers.Surroundings;

    /// With one, it feels only while that drives.
    public JeepControllerAni? jeepLinked;

    /// The length of the middle ray.
    public float distancia = 0.5f;

    public void CheckHit(Vector3 hitpoint, SceneObject objecto)
    {
        if (objecto.GetInParent<JeepController>() != null) return;
        if (objecto.GetInParent<WheeledVehicle>() == null && objecto.GetInParent<EnemyController>() == null)
            Smash(objecto, hitpoint, Transform.Forward);
    }

    protected override void OnFrame()
    {
        if (jeepLinked.Live is { isActivo: false }) return;
        Feel(0, distancia);
        Feel(SideOffset, SideLength);
        Feel(-SideOffset, SideLength);
    }

    void Feel(float aside, float length)
    {
        if (Physics.Raycast(Transform.Position + Transform.Right * aside, Transform.Forward, out Hit hit, length, raycastLayers))
            CheckHit(hit.Point, hit.Object);
    }
}
