namespace Halvex.Game;

/// The dry run of a shot at a walking mech, part by part.
public class MechDamageState : DamageState
{
    public bool isLeftDamaged, isRightDamaged, isCentralDamaged, isCabinaDamaged, isSensorDamaged;
    public float LeftAccumulated, RightAccumulated, CentralAccumulated, CabinaAccumulated, SensorAccumulated;
}
