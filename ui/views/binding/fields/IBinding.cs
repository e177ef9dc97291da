using System.Reflection;

namespace Hotfix.Engine.Views;

public interface IBinding
{
    /// <summary>Fills one field of a view. Returns false when the field's type does not fit the attribute.</summary>
    Task<bool> Binding(View view, FieldInfo field, BindingAttribute attribute);
}
