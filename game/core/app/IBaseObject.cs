/*
 * Splits setup from construction: an object gets its arguments through the Create with matching
 * arity, and a type can implement several, as IClientManager does; only the argumentless interface
 * declares Destroy.
 */
namespace Hotfix.Engine.Base;

public interface IBaseObject
{
    void Create();
    void Destroy();
}

public interface IBaseObject<in T1>
{
    void Create(T1 arg1);
}

public interface IBaseObject<in T1, in T2>
{
    void Create(T1 arg1, T2 arg2);
}

public interface IBaseObject<in T1, in T2, in T3>
{
    void Create(T1 arg1, T2 arg2, T3 arg3);
}

public interface IBaseObject<in T1, in T2, in T3, in T4>
{
    void Create(T1 arg1, T2 arg2, T3 arg3, T4 arg4);
}

public interface IBaseObject<in T1, in T2, in T3, in T4, in T5>
{
    void Create(T1 arg1, T2 arg2, T3 arg3, T4 arg4, T5 arg5);
}
