using System.Collections;
using GameEngine;

namespace Ostrel.Core.Coroutine;

/// <summary>Runs at most <see cref="Capacity"/> routines at once, on runners that it makes on demand. The others wait in order.</summary>
public class CoroutinePool : ICoroutinePool
{
    private static int _index;
    private static SceneObject? _parent;

    private readonly List<CoroutineRunnerBehaviour> _runners = [];
    private readonly List<CoroutineTask> _waiting = new(16);
    private readonly SceneObject _holder;
    private int _taskHandle;

    public CoroutinePool(string? name, int capacity)
    {
        Capacity = capacity;
        _holder = new($"Pool_{++_index}({name ?? "Unnamed"})", PoolParent.Transform);
        _holder.AddComponent<CoroutinePoolBehaviour>().Pool = this;
    }

    /// <summary>The parent of all pools' objects. It is created again after it was destroyed with its game loop.</summary>
    public static SceneObject PoolParent => _parent != null ? _parent : _parent = new("CoroutinePools") { SurvivesSceneChanges = true };

    public int Capacity { get; }
    public IReadOnlyList<CoroutineRunnerBehaviour> RunnerList => _runners;
    public IReadOnlyList<CoroutineTask> TasksWaiting => _waiting;

    /// <summary>With a free runner, the routine's first step runs inside this call.</summary>
    public int StartCoroutine(IEnumerator routine)
    {
        var task = new CoroutineTask(GenerateTaskHandle(), 0, routine);
        int runnerId = FindIdleRunner();
        if (runnerId >= 0)
            RunTask(task, runnerId);
        else
            _waiting.Add(task);
        return task.Handle;
    }

    public void StopCoroutine(int handle)
    {
        _waiting.RemoveAll(task => task.Handle == handle);
        if (RunnerOf(handle) is { IsRunning: true } runner)
            runner.CoStop();
    }

    public void PauseCoroutine(int handle) => RunnerOf(handle)?.Pause();

    public void UnPauseCoroutine(int handle) => RunnerOf(handle)?.UnPause();

    /// <summary>Starts as many waiting tasks as there is room for. The pool's own object does so in every frame.</summary>
    public void OnUpdate()
    {
        while (TryPopupAndRunNext()) { }
    }

    public void Destroy()
    {
        foreach (var runner in _runners)
            if (runner != null)
                runner.CoStop();
        _runners.Clear();
        _waiting.Clear();
        _holder.Destroy();
    }

    public int GenerateTaskHandle() => ++_taskHandle;

    /// <summary>The id of an idle runner or of the next new one; -1 when all are busy.</summary>
    public int FindIdleRunner()
    {
        int idle = _runners.FindIndex(static runner => runner.IsStopped);
        return idle < 0 && _runners.Count < Capacity ? _runners.Count : idle;
    }

    public void RunTask(CoroutineTask task, int runnerId) => GetOrSpawnRunner(runnerId).CoStart(task with { RunnerId = runnerId });

    public CoroutineRunnerBehaviour GetOrSpawnRunner(int runnerId)
    {
        if (runnerId < 0 || runnerId >= Capacity)
            throw new IndexOutOfRangeException($"Runner id must between [0, {Capacity})");
        for (int id = _runners.Count; id <= runnerId; id++)
        {
            var runner = new SceneObject($"Coroutine_{id}", _holder.Transform).AddComponent<CoroutineRunnerBehaviour>();
            runner.RunnerId = id;
            _runners.Add(runner);
        }
        return _runners[runnerId];
    }

    public bool TryPopupAndRunNext()
    {
        int runnerId = _waiting.Count > 0 ? FindIdleRunner() : -1;
        if (runnerId < 0)
            return false;
        var task = _waiting[0];
        _waiting.RemoveAt(0);
        RunTask(task, runnerId);
        return true;
    }

    private CoroutineRunnerBehaviour? RunnerOf(int handle) => _runners.Find(runner => runner.TaskHandle == handle);
}
