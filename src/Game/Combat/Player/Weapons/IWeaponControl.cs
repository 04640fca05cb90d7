namespace Halvex.Game;

/// Whatever the player fires with: the weapon in his hands, or a mounted gun.
public interface IWeaponControl
{
    /// Every frame, before any shot.
    void UpdateWeaponControl();

    WeaponShootResult ActionShoot();
    void ActionReload();
    void ActionSecondary();

    /// Forgets a shot that waits.
    void ClearState();

    bool ShootCommandAvailable();
    void EnableShootCommand(bool enabled);
    void EnableAlternateCommand(bool enabled);

    /// The trigger is down this frame.
    void SendShootCommand();
    void SendStopShootCommand();
    void SendAlternateCommand();

    /// A shot is fired in the frame in which both of these hold.
    bool CanShoot();
    bool IsReadyToShoot();

    bool NeedReloading();
    bool SecondaryActionAvailable();
}
