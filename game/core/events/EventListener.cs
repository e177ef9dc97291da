/*
 * Finds the methods of one object that carry EventAttribute or VoteAttribute, turns them into
 * delegates and subscribes these to GameEvents.Dispatcher. RegisterEvents drives the scan, while
 * RegisterEvent and RegisterVote keep the handle of each subscription under its id.
 * UnregisterEvents gives those handles back to the dispatcher, so the owner has to call it when
 * its own life ends, as ModuleBase does in OnDestroy.
 */
using System.Reflection;
using GameEngine;
using Hotfix.Engine.Base.Extensions;
using Hotfix.Engine.Base.Extensions.Attribute;

namespace Hotfix.Engine.Base.Components;

/// <summary>Registers the methods of one object that are marked as event or vote handlers, at most one method per id.</summary>
public sealed class EventListener<T>(T container)
    where T : class
{
    /// <summary>
    /// Events and votes are kept apart, so the same id can have one handler in each map.
    /// </summary>
    private readonly Dictionary<int, uint> _eventHandles = [];
    private readonly Dictionary<int, uint> _voteHandles = [];

    /// <summary>Depth 1 binds the methods of the object's own class, depth 2 also those of its base class, and so on.</summary>
    public void RegisterEvents(int depth)
    {
        // Starting from empty maps lets a repeated call bind afresh; otherwise ids left from the
        // last call would be rejected as duplicates.
        UnregisterEvents();
        var type = container.GetType();
        foreach (var method in type.GetMethodsEx(depth))
        {
            Logger.Debug(LogTagDef.Game, $"EventListener Try bind method:{method.Name}  IsPublic:{method.IsPublic}");
            foreach (var mark in type.GetCustomAttributesEx<EventAttribute>(method, inherit: false))
                RegisterEvent(method, mark.GetEventId());
            // VoteAttribute may be repeated on a method, so one method can answer several vote
            // ids.
            foreach (var mark in type.GetCustomAttributesEx<VoteAttribute>(method, inherit: false))
                RegisterVote(method, mark.GetEventId());
        }
    }

    public void UnregisterEvents()
    {
        foreach (uint handle in _eventHandles.Values)
            GameEvents.Dispatcher.RemoveEventListener(handle);
        foreach (uint handle in _voteHandles.Values)
            GameEvents.Dispatcher.RemoveVoteListener(handle);
        _eventHandles.Clear();
        _voteHandles.Clear();
    }

    private void RegisterEvent(MethodInfo method, int eventId)
    {
        // The method found first keeps the id, and a later one is only logged, so the order of
        // GetMethodsEx decides.
        if (_eventHandles.ContainsKey(eventId))
            Logger.Error(
                LogTagDef.Game,
                "RegisterEvents Type:{0}, There is a duplicate eventId:{1} method:{2}",
                container.GetType(),
                eventId,
                method.Name
            );
        else if (MakeHandler(method) is { } handler)
        {
            Logger.Debug(LogTagDef.Game, $"RegisterEvents eventId:{eventId} methodName:{method.Name}");
            _eventHandles[eventId] = GameEvents.Dispatcher.AddEventListener(handler, eventId);
        }
    }

    private void RegisterVote(MethodInfo method, int voteId)
    {
        if (_voteHandles.ContainsKey(voteId))
            Logger.Error(
                LogTagDef.Game,
                "RegisterVotes Type:{0}, There is a duplicate eventId:{1} method:{2}",
                container.GetType(),
                voteId,
                method.Name
            );
        else if (Connect<Func<IVote, bool>>(method) is { } voter)
        {
            Logger.Debug(LogTagDef.Game, $"RegisterVotes eventId:{voteId} methodName:{method.Name}");
            _voteHandles[voteId] = GameEvents.Dispatcher.AddVoteListener(voter, voteId);
        }
    }

    private Action<IEvent>? MakeHandler(MethodInfo method)
    {
        // A delegate that returns void cannot bind a method that returns a Task, so those methods,
        // Task<bool> for example, go through Func<IEvent, Task> below.
        if (!method.ReturnType.IsAssignableTo(typeof(Task)))
            return Connect<Action<IEvent>>(method);
        // The task is not handed to the dispatcher, so whatever follows the first real await in
        // the handler may run after the dispatch has returned.
        return Connect<Func<IEvent, Task>>(method) is { } handler ? e => handler(e).Forget() : null;
    }

    private TDelegate? Connect<TDelegate>(MethodInfo method)
        where TDelegate : Delegate
    {
        // A signature that does not fit gives null instead of an exception, so one wrong method is
        // logged and the rest still get bound.
        if (Delegate.CreateDelegate(typeof(TDelegate), container, method, throwOnBindFailure: false) is TDelegate connected)
            return connected;
        Logger.Error(
            LogTagDef.Game,
            "{0}.{1} is marked as a handler, but it is no {2}",
            container.GetType(),
            method.Name,
            typeof(TDelegate)
        );
        return null;
    }
}
