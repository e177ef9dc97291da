using GameEngine;

namespace Platform;

/// <summary>Has a video whenever one is wanted. Whoever asks the player shows it and says whether it was watched.</summary>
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
                // Whoever shows a video waits for its end, also when asking the player went wrong.
                Tell(listener, decided);
            }
        }

        private static void Tell(IVideoListener listener, VideoChoice decided)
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
