/*
 * Maps recipe material types to material file names; indexing the map with a type that is not
 * listed throws KeyNotFoundException.
 */
namespace Hotfix.Common.Constant;

public static class OrderDef
{
    /// <summary>Files below <see cref="PathDef.RecipeMaterialDir"/>.</summary>
    public static readonly IReadOnlyDictionary<RecipeMaterialType, string> RecipeMaterials = new Dictionary<RecipeMaterialType, string>
    {
        [RecipeMaterialType.Normal] = "NormalMaterial.mat",
        [RecipeMaterialType.Locked] = "LockMaterial.mat",
    };
}
