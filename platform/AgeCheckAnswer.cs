namespace Platform;

/// <param name="Code">500 lets the player in.</param>
/// <param name="Extras">What else the service says, as a JSON object.</param>
public readonly record struct AgeCheckAnswer(int Code, string Extras);
