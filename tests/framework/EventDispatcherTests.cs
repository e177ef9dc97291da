using Ostrel.Core.Events;

namespace Tests.Framework;

public class EventDispatcherTests
{
    private const int Id = 1001;
    private readonly EventDispatcher _dispatcher = new();
    private readonly List<string> _calls = [];

    public EventDispatcherTests() => _dispatcher.Create();

    private uint Listen(string name, Action? then = null) =>
        _dispatcher.AddEventListener(
            _ =>
            {
                _calls.Add(name);
                then?.Invoke();
            },
            Id
        );

    private string Dispatch()
    {
        _calls.Clear();
        _dispatcher.DispatchEvent(Id);
        return string.Join(' ', _calls);
    }

    [Fact]
    public void Carries_number_context_and_sender()
    {
        object? seen = null;
        _dispatcher.AddEventListener(e => seen = (e.GetEventID(), e.GetContext(), e.GetEventTarget()), Id);
        _dispatcher.DispatchEvent(Id, "context");
        Assert.Equal((Id, (object)"context", (IEventDispatcher)_dispatcher), seen);
        Assert.Throws<ArgumentNullException>(() => _dispatcher.AddEventListener((IEventListener)null!, Id));
    }

    [Fact]
    public void Events_and_votes_share_their_handles_but_not_their_listeners()
    {
        Assert.Equal(1u, Listen("a"));
        uint vote = _dispatcher.AddVoteListener(_ => false, Id);
        Assert.Equal(2u, vote);
        _dispatcher.RemoveEventListener(vote);
        Assert.False(_dispatcher.DispatchVote(Id));
        _dispatcher.RemoveVoteListener(vote);
        Assert.True(_dispatcher.DispatchVote(Id));
    }

    [Fact]
    public void Listeners_come_with_the_next_dispatch_and_go_at_once()
    {
        uint late = 0;
        bool added = false;
        Listen(
            "a",
            () =>
            {
                _dispatcher.RemoveEventListener(late);
                if (!added)
                    Listen("new");
                added = true;
            }
        );
        late = Listen("late");
        Listen("b");
        Assert.Equal("a b", Dispatch());
        Assert.Equal(4, _dispatcher.GetEventExecutorCount());
        Assert.Equal("a b new", Dispatch());
        Assert.Equal(3, _dispatcher.GetEventExecutorCount());
    }

    [Fact]
    public void A_dispatch_inside_a_dispatch_costs_nobody_the_call()
    {
        uint first = 0;
        bool nested = false;
        first = Listen("once", () => _dispatcher.RemoveEventListener(first));
        Listen(
            "a",
            () =>
            {
                if (nested)
                    return;
                nested = true;
                _dispatcher.DispatchEvent(Id);
            }
        );
        Listen("b");
        Listen("c");
        Assert.Equal("once a a b c b c", Dispatch());
        Assert.Equal("a b c", Dispatch());
    }

    [Fact]
    public void Removing_twice_takes_no_listener_away_from_others()
    {
        uint removed = Listen("removed");
        _dispatcher.RemoveEventListener(removed);
        Listen("a");
        _dispatcher.RemoveEventListener(removed);
        Listen("b");
        Assert.Equal("a b", Dispatch());
    }

    [Fact]
    public void A_failing_listener_is_logged_and_the_others_still_hear()
    {
        using var log = new LogRecorder();
        Listen("a", () => throw new InvalidOperationException("oops"));
        Listen("b");
        Assert.Equal("a b", Dispatch());
        Assert.StartsWith(
            "Error EventDispatcher: Exception occur, event id: 1001, msg: System.InvalidOperationException: oops",
            Assert.Single(log.Lines)
        );
    }

    /// <summary>Each letter is a listener: y agrees, n vetoes, ! throws.</summary>
    [Theory]
    [InlineData("", true, "")]
    [InlineData("yny", false, "yn")]
    [InlineData("y!y", true, "y!y")]
    public void One_no_decides_a_vote(string voters, bool passes, string asked)
    {
        using var log = new LogRecorder();
        foreach (char voter in voters)
            _dispatcher.AddVoteListener(
                _ =>
                {
                    _calls.Add(voter.ToString());
                    return voter == '!' ? throw new InvalidOperationException() : voter == 'y';
                },
                Id
            );
        Assert.Equal(passes, _dispatcher.DispatchVote(Id, this));
        Assert.Equal(asked, string.Concat(_calls));
        Assert.Equal(asked.Count(voter => voter == '!'), log.Lines.Count);
    }

    [Fact]
    public void A_dispatch_allocates_nothing()
    {
        int count = 0;
        _dispatcher.AddEventListener(_ => count++, Id);
        _dispatcher.DispatchEvent(Id);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            _dispatcher.DispatchEvent(Id);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(101, count);
    }
}
