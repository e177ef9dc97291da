using GameEngine;

namespace Platform;

/// <summary>
/// The services of a phone, its stores and the developer's backend. The desktop versions are local stand-ins that open no port and send
/// nothing. A test, or a build for another device, replaces individual ones.
/// </summary>
public sealed record OutsideServices
{
    /// <param name="choice">Asks the player about purchases and videos.</param>
    /// <param name="userFolder">Keeps the purchases that are not confirmed yet.</param>
    public OutsideServices(IPlayerChoice choice, string userFolder)
    {
        Store = new Store(choice, new ProtectedText(userFolder, "purchases"));
        Videos = new RewardedVideos(choice);
    }

    public ITrackingPermission Tracking { get; init; } = new TrackingPermission();
    public ICrashReporter CrashReporter { get; init; } = new CrashReporter();
    public ICloudServices Cloud { get; init; } = new CloudServices();
    public INotifications Notifications { get; init; } = new Notifications();
    public IAnalytics Analytics { get; init; } = new Analytics();
    public IAgeCheck AgeCheck { get; init; } = new AgeCheck();
    public IReview Review { get; init; } = new DefaultReview();
    public IStore Store { get; init; }
    public IRewardedVideos Videos { get; init; }
}
