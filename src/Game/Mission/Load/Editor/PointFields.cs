/*
 * Holds the reflected fields that MissionExport, MissionImport and PointsText loop over, so a
 * field added to a list takes part in all three. The groups are separate because the export writes
 * other values between them. Field names double as element names, so renaming a field changes the
 * file format. Paths pairs each list field with the name of its nodes by position, and Zip stops
 * at the shorter side, so a field added without a name would be dropped silently.
 */
using System.Reflection;

namespace Halvex.Game;

/// The values of covers and player points that export and import carry, in the order of the file.
/// Both sides go by these lists, so that neither can forget what the other has.
static class PointFields
{
    /// <summary>
    /// Oleada is not listed, because each user handles it on its own; adding it here would write it
    /// twice.
    /// </summary>
    public static readonly FieldInfo[] Cover = Of<CoberturaEnemy>(
        nameof(CoberturaEnemy.grupoCobertura),
        nameof(CoberturaEnemy.isCoverUp),
        nameof(CoberturaEnemy.isCoverLowFront),
        nameof(CoberturaEnemy.FrecuencyLaunchGrenades),
        nameof(CoberturaEnemy.ProbabilityLaunchGrenades),
        nameof(CoberturaEnemy.isCoverUpBack),
        nameof(CoberturaEnemy.isCoverUpBackRight));

    public static readonly FieldInfo[] Zoom = Of<SpawnPlayerValues>(
        nameof(SpawnPlayerValues.FoV),
        nameof(SpawnPlayerValues.OffsetFoVAim));

    /// <summary>
    /// Follows the player offsets in the file and precedes the parent's name. The types must be
    /// ones that MissionImport.ReadValue can read: Color, Curve, bool, int or float.
    /// </summary>
    public static readonly FieldInfo[] View = Of<SpawnPlayerValues>(
        nameof(SpawnPlayerValues.yaw_min),
        nameof(SpawnPlayerValues.yaw_max),
        nameof(SpawnPlayerValues.pitch_min),
        nameof(SpawnPlayerValues.pitch_max),
        nameof(SpawnPlayerValues.DepthProfundidad),
        nameof(SpawnPlayerValues.DepthFogEspesor),
        nameof(SpawnPlayerValues.ChangeFogColor),
        nameof(SpawnPlayerValues.FogColor),
        nameof(SpawnPlayerValues.FactorNearBlur),
        nameof(SpawnPlayerValues.blurProfundidad),
        nameof(SpawnPlayerValues.RadialBlur),
        nameof(SpawnPlayerValues.DirtinessMultiplier),
        nameof(SpawnPlayerValues.Camera_ClippingFarSky),
        nameof(SpawnPlayerValues.Camera_ClippingFar),
        nameof(SpawnPlayerValues.Camera_ClippingFarObjects),
        nameof(SpawnPlayerValues.isCoverRight),
        nameof(SpawnPlayerValues.isCoverUp),
        nameof(SpawnPlayerValues.forceStandUp),
        nameof(SpawnPlayerValues.isTumbado),
        nameof(SpawnPlayerValues.RetardoShowHideManager));

    /// <summary>
    /// Written for each player point, with or without a next one, since the import reads the whole
    /// group for any point it makes.
    /// </summary>
    public static readonly FieldInfo[] FrontMove = Of<SpawnPlayerValues>(
        nameof(SpawnPlayerValues.DoInitialTransitionPlayerToCamera),
        nameof(SpawnPlayerValues.AutoNextSpawn),
        nameof(SpawnPlayerValues.ForzarSiguienteOleadaEn),
        nameof(SpawnPlayerValues.isSlowMotion),
        nameof(SpawnPlayerValues.PercentageInSlowMotion),
        nameof(SpawnPlayerValues.PercentageOutSlowMotion),
        nameof(SpawnPlayerValues.canShootOnTransition),
        nameof(SpawnPlayerValues.CameraFollowOnShootOnTransition),
        nameof(SpawnPlayerValues.EntradaConRacheo),
        nameof(SpawnPlayerValues.WalkAgachado),
        nameof(SpawnPlayerValues.ShowButtonSkipIntro),
        nameof(SpawnPlayerValues.TimeCamera),
        nameof(SpawnPlayerValues.TimeCameraCurve),
        nameof(SpawnPlayerValues.TimeTargetCamera),
        nameof(SpawnPlayerValues.TimeTargetCameraCurve),
        nameof(SpawnPlayerValues.ZoomCameraCurve),
        nameof(SpawnPlayerValues.PlayerMovingCurve),
        nameof(SpawnPlayerValues.timeRunningMercenario),
        nameof(SpawnPlayerValues.TargetSpeedMercenario),
        nameof(SpawnPlayerValues.PorcentajePararMercenario),
        nameof(SpawnPlayerValues.jumping),
        nameof(SpawnPlayerValues.timeJump));

    /// The three paths of a front move, with the name of their points.
    public static readonly (FieldInfo Field, string Point)[] Paths =
    [
        .. Of<SpawnPlayerValues>(
            nameof(SpawnPlayerValues.nextSpawnPlayerFront_interpoints),
            nameof(SpawnPlayerValues.nextSpawnPlayerFront_CameraPoints),
            nameof(SpawnPlayerValues.nextSpawnPlayerFront_CameraTargetPoints)).Zip(["Finter", "FCam", "FCamTarget"]),
    ];

    /// <summary>
    /// A Curve field named TimeCameraCurve becomes TimeCameraCurve_Keys, and other fields keep
    /// their name. The import looks elements up through this method, so export and import agree on
    /// the suffix.
    /// </summary>
    public static string ElementName(FieldInfo field) => field.FieldType == typeof(Curve) ? field.Name + "_Keys" : field.Name;

    /// <summary>
    /// GetField finds public fields only and returns null for a property, which would fail later
    /// when the value is read. The result keeps the order of the names.
    /// </summary>
    static FieldInfo[] Of<T>(params string[] names) => [.. names.Select(name => typeof(T).GetField(name)!)];
}
