using GameEngine;
using Platform;

namespace Tests.Platform;

public sealed class OutsideServicesTests : IDisposable
{
    private readonly TestLoop _test = new();
    private readonly SetChoice _choice = new();
    private readonly OutsideServices _services;

    public OutsideServicesTests() => _services = new(_choice, _test.World.Services.UserFolder);

    public void Dispose() => _test.Dispose();

    [Theory]
    [InlineData(VideoChoice.Watch, "shown reward closed")]
    [InlineData(VideoChoice.Skip, "shown closed")]
    [InlineData(VideoChoice.None, "none")]
    public async Task A_video_tells_how_it_went(VideoChoice choice, string story)
    {
        _choice.Video = choice;
        var log = new VideoLog();
        (await _services.Videos.Load("slot"))!.Show(log);
        Assert.Equal(story, string.Join(' ', log.Events));
    }

    [Fact]
    public void The_age_check_answers_inside_the_call()
    {
        int code = 0;
        _services.AgeCheck.Start("game", answer => code = answer.Code, _ => { });
        _services.AgeCheck.Check("7", comesFromPlatform: false);
        Assert.Equal(500, code);
    }

    [Fact]
    public void A_message_to_a_scene_object_arrives_before_the_call_returns()
    {
        var receiver = new SceneObject("TazuCallBack").AddComponent<Receiver>();
        Assert.True(SceneObject.FindActive("TazuCallBack")!.Send("CallBack", "errorCode=9"));
        Assert.Equal("errorCode=9", receiver.Text);
    }

    private sealed class Receiver : Component
    {
        public string? Text { get; private set; }

        public void CallBack(string text) => Text = text;
    }

    private sealed class VideoLog : IVideoListener
    {
        public List<string> Events { get; } = [];

        public void OnShown() => Events.Add("shown");

        public void OnReward(bool isValid) => Events.Add(isValid ? "reward" : "invalid");

        public void OnClosed() => Events.Add("closed");

        public void OnNoneAvailable() => Events.Add("none");
    }
}
