namespace Halvex.Game;

// Its servos. The beam's sounds are started where it is fired.
public partial class LaserTurret
{
    /// Holds the beam's loop while that shows, and the charge.
    public SoundSource? LaserBeamAudio;
    public Clip? LaserBeamAudioClip, LaserBeamChargeAudioClip;

    /// The emitter's tilt.
    public SoundSource? LaserAudio;

    /// The base. Its clips are for speeding up, for braking, and a loop for in between.
    public SoundSource? TurretAudio;
    public Clip? TurretAccAudio, TurretDeccAudio, TurretLoopAudio;

    bool isSilenced;

    protected override void OnFrame()
    {
        if (isSilenced == MissionPause.IsOn) return;
        isSilenced = !isSilenced;
        Silence(LaserBeamAudio);
        Silence(LaserAudio);
        Silence(TurretAudio);
    }

    public void PlayLaserAudio()
    {
        LaserAudio?.Pitch = Random.Fx.Range(0.8f, 1.1f);
        LaserAudio?.Play();
    }

    public void StopLaserAudio() => LaserAudio?.Stop();

    public IEnumerator PlayLaserMovementSound(float t1)
    {
        if (LaserAudio == null) yield break;
        LaserAudio.Stop();
        LaserAudio.Play();
        yield return Wait.Seconds(t1);
        LaserAudio.Stop();
    }

    /// Fits the clips to a turn that speeds up, runs and brakes for these times.
    /// The loop covers what the clips are too short for.
    IEnumerator playTurretMovementSound(float acc_time, float loop_time, float decc_time)
    {
        if (TurretAudio == null) yield break;

        float total = acc_time + loop_time + decc_time;
        float starting = MathF.Min(acc_time, TurretAccAudio?.Length ?? 0);
        float stopping = MathF.Min(decc_time, TurretDeccAudio?.Length ?? 0);
        float extra = TurretAccAudio != null ? acc_time - starting : 0;
        if (TurretDeccAudio != null) extra += decc_time - stopping;
        bool hasLoop = TurretLoopAudio != null && loop_time > 0;

        if (starting > 0 || (!hasLoop && stopping > 0)) TurretAudio.Pitch = Random.Fx.Range(0.9f, 1);
        if (starting > 0)
        {
            TurretAudio.PlayOnce(TurretAccAudio);
            yield return Wait.Seconds(starting);
            float left = total - starting;
            if (left <= TurretAccAudio!.Length)
            {
                TurretAudio.Stop();
                yield break;
            }
            if (stopping > 0 && TurretDeccAudio!.Length >= left) yield break;
            if (!hasLoop && stopping > 0) yield return Wait.Seconds(left - TurretDeccAudio!.Length);
        }

        if (hasLoop)
        {
            (TurretAudio.Clip, TurretAudio.Loop) = (TurretLoopAudio, true);
            TurretAudio.Play();
            yield return Wait.Seconds(starting > 0 || stopping > 0 ? loop_time + extra : total);
            TurretAudio.Stop();
        }
        if (stopping <= 0 || (hasLoop && TurretDeccAudio!.Length >= total)) yield break;

        TurretAudio.PlayOnce(TurretDeccAudio);
        if (starting > 0 || hasLoop) yield break;
        yield return Wait.Seconds(stopping);
        TurretAudio.Stop();
    }

    void Silence(SoundSource? source)
    {
        if (isSilenced) source?.Pause();
        else source?.Resume();
    }
}
