namespace Tessarine.Engine;

/// <summary>Holds the namespace until the first real files land.</summary>
static class Marker;
