namespace Tessarine.Games.Drawing.Glass;

/// <summary>A second container: water that spills out of the glass falls freely again, and what lands here raises its own foam.</summary>
public sealed class GlassOut : Component, ISensing
{
    const float FullAt = 66, ShownAt = 12, Haste = 2;

    /// <summary>Raised with the count.</summary>
    public required SceneObject foam;
    public float minY, maxY;
    public int trigCount;

    void ISensing.SensorEnter(Collider own, Collider other)
    {
        if (other.Get<DynamicParticle>() is not { } drop) return;
        if (drop.InGlassWater) drop.Body.GravityScale = 1; else trigCount++;
    }

    protected override void OnStep()
    {
        float haste = Math.Clamp(Haste * Time.Delta, 0, 1);
        foam.Y += (minY + (maxY - minY) * Math.Clamp(trigCount / FullAt, 0, 1) - foam.Y) * haste;
        foam.Alpha += (Math.Clamp(trigCount / ShownAt, 0, 1) - foam.Alpha) * haste;
    }
}

/// <summary>A drain: whatever of one layer enters it is gone.</summary>
public sealed class Collector : Component, ISensing
{
    public int targetLayer = Field.Water;
    void ISensing.SensorEnter(Collider own, Collider other)
    {
        if (other.Layer == targetLayer || targetLayer == Field.Water && other.Layer == Field.Stream) other.Object.SetActive(false);
    }
}
