namespace Halvex.Art;

/// A person's bones, parents before children. The names are those of the objects in a figure.
public enum Bone
{
    Hips, Spine, Spine2, Neck, Head,
    LeftShoulder, LeftArm, LeftForeArm, LeftHand, LeftUpLeg, LeftLeg, LeftFoot, LeftToe,
    RightShoulder, RightArm, RightForeArm, RightHand, RightUpLeg, RightLeg, RightFoot, RightToe,
    Weapon,
}
