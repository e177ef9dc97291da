/*
 * Names the buckets of EntityManager; EntityBase reports Undefined unless overridden.
 */
namespace Hotfix.Common.Constant.EntityDef;

public enum EntityType
{
    Player = 0,
    Scene = 1,
    Goods = 2,
    Undefined = 3,
}
