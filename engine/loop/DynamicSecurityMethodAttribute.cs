namespace System.Security;

/// <summary>
/// Marks a method that looks for its caller on the stack. The compiler recognizes this attribute by its full name, and the runtime then
/// neither inlines the caller nor drops its frame in a tail call.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DynamicSecurityMethodAttribute : Attribute;
