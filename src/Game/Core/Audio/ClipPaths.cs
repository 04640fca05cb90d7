/*
 * Maps the resource paths that game code loads to families of sounds, each with a mixer group and
 * a gain in decibels. Register makes all the entries through two helpers: Single for one path,
 * Numbered for a run of paths that end in 0, 1, 2 and so on. Several paths may share a family and
 * still differ in gain.
 */
using Halvex.Art;

namespace Halvex.Game;

/// The paths by which the game asks for sounds, and the families that answer.
/// Where its code plays a clip at a small share of full volume, the clip is raised to stay in balance.
public static class ClipPaths
{
    const string Folder = "KorvanePrefabs/AudioClips/";

    /// <summary>
    /// Has to run before these paths are first loaded: AudioController fills its lists once, in
    /// OnStarted, and leaves out whatever it doesn't find then.
    /// </summary>
    public static void Register()
    {
        // The counts for impacts must reach as far as AudioController asks: ten for whizz and
        // metal, five for the other materials.
        Numbered("impacts/sfx_res_whizz", 10, "impact/whizz", "Impacts", decibels: 20);
        Numbered("impacts/sfx_res_metal", 10, "impact/metal", "Impacts", decibels: 6);
        foreach (string material in new[] { "concrete", "glass", "wood", "sand" })
            Numbered("impacts/sfx_res_" + material, 5, "impact/" + material, "Impacts", decibels: 6);
        Numbered("impacts/sfx_res_body_impact", 5, "impact/body", "Impacts", decibels: 6);
        Numbered("impacts/sfx_res_flesh_impact", 5, "impact/body", "Impacts", decibels: 8);
        Numbered("impacts/sfx_res_headshot", 5, "impact/headshot", "Impacts", decibels: 2);
        Numbered("impacts/sfx_res_pain", 3, "voice/a_death", "Voices", decibels: 6);
        // Here the letter is a folder in the path but a prefix in the family: "b" turns
        // "impacts/b/sfx_res_pain" into "voice/b_death".
        foreach (string voice in new[] { "b", "c", "d", "z" })
            Numbered($"impacts/{voice}/sfx_res_pain", 3, $"voice/{voice}_death", "Voices", decibels: 6);
        Numbered("Enemies/sfx_rt_gp_ak47_shot", 5, "weapon/oldrifle", "EnemyGuns", decibels: 2);
        Numbered("Enemies/sfx_rt_gp_carbine_shot", 5, "weapon/carbine", "EnemyGuns", decibels: 2);
        Numbered("Player/sfx_rt_gp_scarl_shot", 10, "weapon/rifle", "OwnGun", decibels: 3);
        Numbered("disparofinal/sfx_res_disparofinal_whoosh", 5, "move/whoosh", "Handling");

        Single("Enemies/sfx_res_rewardshot", "ui/kill", "Feedback");
        Single("Player/sfx_res_missiles_launcher", "weapon/rocket_launch", "OwnGun");
        Single("Player/sfx_res_reload_bolt", "weapon/bolt", "Handling");
        Single("Player/sfx_rt_gp_ak47_reload", "weapon/reload", "Handling");
        Single("Player/sfx_rt_gp_reload_part1", "weapon/mag_out", "Handling");
        Single("Player/sfx_rt_gp_reload_part2", "weapon/mag_in", "Handling");
        Single("Player/sfx_rt_gp_reload_part3", "weapon/bolt", "Handling");
        Single("Effects/sfx_rt_ui_click_general", "ui/press", "Interface");
        Single("Torreta/sfx_rt_gp_tower_burst_loop", "machine/gun_burst", "OwnGun");
        Single("Torreta/sfx_res_torreta_enginestart", "machine/gun_spin_up", "Handling");
        Single("Drone/sfx_res_drone_engine", "machine/drone_flight", "EnemyGuns");
        Single("Drone/sfx_res_drone_fireloop", "machine/drone_burst", "EnemyGuns");
        Single("Drone/sfx_res_drone_landing", "machine/drone_fall", "Impacts");
        Single("Mech/sfx_res_mech_footsteps", "walker/servos", "EnemyGuns");
        Single("Mech/sfx_res_mech_fireloop", "walker/burst", "EnemyGuns");
        Single("mutant/sfx_res_monster_pisada01", "brute/step", "Impacts");
        Single("mutant/sfx_res_monster_pisada02", "brute/step", "Impacts");
        Single("mutant/sfx_res_monster_roar", "brute/roar", "Voices");
        Single("mutant/sfx_res_monster_died", "brute/death", "Voices");
        Single("mutant/sfx_res_monster_throw", "brute/grunt", "Voices");
        Single("mutant/sfx_res_monster_jump", "brute/leap", "Voices");
        Single("whoosh/Just_Whoosh_013", "move/whoosh", "Handling");
    }

    static void Single(string path, string family, string group) => Sounds.Alias(Folder + path, family, group);

    /// All numbers lead to one clip: it never plays the same take twice running.
    static void Numbered(string path, int count, string family, string group, float decibels = 0)
    {
        // Only number 0 is tied to the family and carries the gain; the other numbers get both
        // through it.
        Sounds.Alias(Folder + path + 0, family, group, decibels);
        // With a count of 3, numbers 1 and 2 are answered by loading number 0. The load sits in a
        // lambda, so it happens when a path is asked for and not during Register.
        for (int number = 1; number < count; number++)
            Resources.Provide(Folder + path + number, () => Resources.Load<Clip>(Folder + path + 0)!);
    }
}
