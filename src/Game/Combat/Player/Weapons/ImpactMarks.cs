namespace Halvex.Game;

/// The holes, puffs and splashes that the player's bullets leave, by the layer of what they strike.
static class ImpactMarks
{
    static bool ShowsBlood => Korvane.show_bloodfx && !Korvane.MODE_TRAILER;

    /// A hole goes with the surface that it is in. What flies off a body hangs in the air, which is that of the player's `ride`
    /// when he is on a vehicle.
    public static void Leave(HitData record, Transform? ride)
    {
        var struck = record.hit.Collider.Live?.Object;
        if (struck == null || struck.Layer == Layers.NoHole) return;

        bool isBody = struck.Layer == Layers.Enemies && struck.Tag != "metal";
        if (isBody && !ShowsBlood) return;

        var mark = BulletHoles.GetSplat(struck.Layer, struck.Tag)?.Copy(record.hit.Point, record.ImpactRotation).Transform;
        if (mark == null) return;

        bool isOnVehicle = record.myenemycontrol.Live?.ObjetoPadre != null;
        mark.Parent = !isBody || (isOnVehicle && ride.Live == null) ? struck.Transform : ride.Live;
        // This bullet may have broken the piece, whose surface is gone then.
        if (record.mydestructioncontrol.Live is { isDamaged: true, PrefabDestroyed: not null }) BulletHoles.WipeFrom(struck.Transform);

        switch (struck.Layer)
        {
            case Layers.Scenery or Layers.DeadPlayer or Layers.Props:
                SceneController.instance.Live?.myaudiocontroller.Live?.PlayGenericImpactoAudio(0);
                break;
            case Layers.Enemies when !isBody:
                SceneController.instance.Live?.myaudiocontroller.Live?.PlayGenericImpactoAudio(AudioController.Metal);
                break;
            case Layers.Glass or Layers.SeeThrough:
                struck.Transform.Root.Object.Send("activa_alarma");
                break;
            case Layers.OffsetHole:
                mark.Translate(mark.Forward * 0.01f);
                break;
        }
    }

    public static void Blood(string path, Vector3 point, Vector3 direction)
    {
        if (ShowsBlood) Resources.Load<SceneObject>(path)?.Copy(point, Quaternion.LookRotation(direction));
    }
}
