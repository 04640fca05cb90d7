/*
 * Compares currentBaseState with full state paths, so that Fire knows when he may shoot and when
 * he climbs. A path here must match the animator's own.
 */
namespace Halvex.Game;

// The states of his animator that the rules read back.
public partial class EnemyController
{
    const string IdleState = "Base Layer.Guard";
    const string HittingFullState = "Base Layer.RifleHit1";
    const string HittingUpState = "Shooting.hit_reaction";
    const string ClimbingState = "Base Layer.climbing";
    const string LaunchGrenadeState = "Base Layer.Grenade_Throw";

    static readonly string[] AimStates =
    [
        "Base Layer.Rifle_Idle Blend Tree",
        "Base Layer.CoverLo.Rifle_Idle",
        "Base Layer.CovLoFront.Rifle_CrouchLoop",
        "Base Layer.CovHiR.CoverHi_AimR",
        "Base Layer.CovHiR.CoverHi_AimL",
        "Base Layer.CovHiR.CoverHi_CoverR2Idle_Right",
        "Base Layer.CovHiR.CoverHi_CoverL2Idle_Left",
        "Base Layer.MG_Shoot_Long",
        "Base Layer.torreta_idle",
    ];

    public bool IsClimbing => currentBaseState.Is(ClimbingState);

    /// <summary>
    /// A blend on layer 0 counts as no aim pose, even between two of the listed states, so during a
    /// burst Fire holds back bullets and throws until it is over.
    /// </summary>
    bool IsInAimPose()
    {
        if (anim.IsInTransition(0)) return false;
        foreach (string state in AimStates)
        {
            if (currentBaseState.Is(state)) return true;
        }
        return false;
    }
}
