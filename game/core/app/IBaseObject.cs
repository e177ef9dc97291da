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
