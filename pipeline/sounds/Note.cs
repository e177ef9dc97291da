namespace ContentBuild.Sounds;

internal sealed record Note(double Start, double Length, int Key, double Level, List<Layer> Voice, Settings Set);
