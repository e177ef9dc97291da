using GameEngine;

namespace Platform;

/// <summary>
/// The desktop's video service. It always has a video; <see cref="IPlayerChoice"/> shows it and reports whether it was watched.
/// </summary>
public sealed class RewardedVideos(IPlayerChoice choice) : IRewardedVideos
{
    public Task<bool> Start(string applicationId, MediationConfig mediation) => Task.FromResult(true);

    public Task<IVideo?> Load(string slot) => Task.FromResult<IVideo?>(new Video(choice));

    private sealed class Video(IPlayerChoice choice) : IVideo
    {
        public void Show(IVideoListener listener) => Play(listener).Forget();

        private async Task Play(IVideoListener listener)
        {
            var decided = VideoChoice.None;
            try
            {
                decided = await choice.Watch();
            }
            finally
            {
                // The caller waits for the listener, so it is notified even after an exception.
                Notify(listener, decided);
            }
        }

        private static void Notify(IVideoListener listener, VideoChoice decided)
        {
            if (decided == VideoChoice.None)
            {
                listener.OnNoneAvailable();
                return;
            }
            listener.OnShown();
            if (decided == VideoChoice.Watch)
                listener.OnReward(isValid: true);
            listener.OnClosed();
        }
    }
}
