/*
 * Runs the monkey from fixed seeds, and checks that equal seeds give equal results and journals.
 */
namespace Tests.Players.Monkey;

public sealed class MonkeyTests
{
    [Fact]
    public void Random_play_from_every_stage_finds_no_fault()
    {
        // Read only after Play has returned, so a failed assertion shows the whole report.
        var output = new StringWriter();
        Assert.True(new MonkeyRun(output).Play(firstSeed: 0, actions: Episode.Stages.Length * Episode.Length), output.ToString());
    }

    [Fact]
    public void A_seed_repeats_its_episode()
    {
        Episode first = new(seed: 6),
            second = new(seed: 6);
        Assert.Equal(first.Play(actions: 200), second.Play(actions: 200));
        Assert.Equal(first.Journal, second.Journal);
    }
}
