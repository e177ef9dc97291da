namespace Hotfix.Common.Constant;

/// <summary>Parameter lists for finding handler methods by reflection.</summary>
public static class ParamTypeDef
{
    public static readonly Type[] ParamsNone = [];
    public static readonly Type[] ParamsInt = [typeof(int)];
    public static readonly Type[] ParamsIEvent = [typeof(IEvent)];
}
