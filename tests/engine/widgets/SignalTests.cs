using GameEngine;

namespace Tests.Engine.Widgets;

public sealed class SignalTests
{
    [Fact]
    public void Listeners_may_come_and_go_while_they_are_called()
    {
        var signal = new Signal();
        var heard = new List<string>();
        void Last() => heard.Add("last");
        void Step1()
        {
            heard.Add("step 1");
            signal.Remove(Step1);
            signal.Add(Step2);
            signal.Remove(Last);
        }
        void Step2() => heard.Add("step 2");
        signal.Add(Step1);
        signal.Add(Last);
        signal.Raise();
        Assert.Equal(["step 1"], heard);
        signal.Raise();
        Assert.Equal(["step 1", "step 2"], heard);
        signal.Clear();
        signal.Raise();
        Assert.Equal(2, heard.Count);
    }

    [Fact]
    public void A_fault_of_one_does_not_reach_the_others()
    {
        using var game = new TestLoop();
        game.ExpectErrors();
        var signal = new Signal<int>();
        int sum = 0;
        signal.Add(_ => throw new InvalidOperationException("broken"));
        signal.Add(value => sum += value);
        signal.Raise(3);
        Assert.Equal(3, sum);
        Assert.Single(game.Errors);
    }
}
