namespace Halvex.Game;

/// Gives its point another framing for as long as the player stands there.
public class CameraSmartObject : OccupiedSmartObject
{
    record struct Framing(Vector3 Offset, Vector3 AimOffset, float Zoom, float AimZoom);

    public Vector3 OffsetPlayer;
    public Vector3 ZAimOffset;
    public float FOV;
    public float OffsetFOVAim;

    Framing? saved;

    protected override void OnArrive()
    {
        var occupant = player;
        var point = Get<SpawnPlayerValues>()!;
        // A point without a field of view of its own has the one that the player brought.
        float zoom = point.FoV != 0 ? point.FoV : occupant.ZoomCam;
        saved ??= new Framing(point.defaultOffsetPlayer, point.defaultOffsetPlayerZ_Aim, zoom, point.OffsetFoVAim);
        Apply(new Framing(OffsetPlayer, ZAimOffset, FOV, OffsetFOVAim), occupant);
    }

    protected override void OnLeave()
    {
        Apply(saved!.Value, player);
        saved = null;
    }

    void Apply(Framing framing, PlayerControl occupant)
    {
        var point = Get<SpawnPlayerValues>()!;
        point.defaultOffsetPlayer = framing.Offset;
        point.defaultOffsetPlayerZ_Aim = framing.AimOffset;
        occupant.ZoomCam = point.FoV = framing.Zoom;
        point.OffsetFoVAim = framing.AimZoom;
        occupant.defaultOffsetPlayerX = framing.Offset.X;
        occupant.defaultOffsetPlayerY = framing.Offset.Y;
        occupant.defaultOffsetPlayerZ = framing.Offset.Z;
    }
}
