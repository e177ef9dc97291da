namespace System.Security;

/// <summary>
/// Marks a method that looks for its caller on the stack. The compiler knows this attribute by its full name and tells the runtime, which then
/// neither merges the caller into its own caller nor drops its frame in a tail call.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DynamicSecurityMethodAttribute : Attribute;
