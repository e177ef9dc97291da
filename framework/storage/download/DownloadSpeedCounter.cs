/*
 * Sums the added bytes and turns them into a rate once an interval has passed.
 */
namespace Ostrel.Core.Download;

public class DownloadSpeedCounter
{
    public const float UPDATE_INTERVAL = 1;

    private ulong _bytes;
    private float _seconds;

    /// <summary>Bytes per second during the last full interval.</summary>
    public float Speed { get; set; }

    public void AddDownloadSize(ulong bytes) => _bytes += bytes;

    public void Update(float elapsedSeconds)
    {
        _seconds += elapsedSeconds;
        // Divides by the real time, not the interval: 3000000 bytes in 1.2 seconds give 2500000.
        if (_seconds >= UPDATE_INTERVAL)
            (Speed, _bytes, _seconds) = (_bytes / _seconds, 0, 0);
    }

    public void Reset() => (Speed, _bytes, _seconds) = (0, 0, 0);
}
