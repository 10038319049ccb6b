namespace Brinefang;

/// <summary>The mean of every sample since the last reset, kept without storing them.</summary>
public class RollingAverage
{
    public int NumSamples { get; set; }
    public double Average { get; private set; }

    public virtual void AddSample(double sample)
    {
        Average = (Average * NumSamples + sample) / (NumSamples + 1);
        NumSamples++;
    }

    public virtual double GetAverage() => Average;

    public void Reset()
    {
        Average = 0;
        NumSamples = 0;
    }
}

/// <summary>A layer that, once full, hands its average up as one sample of its parent.</summary>
public class NestedRollingAverage : RollingAverage
{
    public int MaxSamples { get; private init; }
    public NestedRollingAverage? Parent { get; private set; }

    /// <summary>Returns the bottom layer.</summary>
    public static NestedRollingAverage CreateRollingAverage(int numSampleLayers, int samplesPerLayer)
    {
        NestedRollingAverage Layer() => new() { MaxSamples = samplesPerLayer };
        var bottom = Layer();
        var top = bottom;
        for (var i = 1; i < numSampleLayers; i++) top = top.Parent = Layer();
        return bottom;
    }

    public override void AddSample(double sample)
    {
        base.AddSample(sample);
        if (NumSamples < MaxSamples) return;
        if (Parent is null) VelkLogger.LogError($"AddSample(..) Run out of samples! {Average}");
        else Parent.AddSample(Average);
        Reset();
    }

    /// <summary>Layers count by the number of first samples that they stand for.</summary>
    public override double GetAverage()
    {
        double average = 0, counted = 0, samplesEach = 1;
        for (var layer = this; layer is not null; layer = layer.Parent)
        {
            var weight = layer.NumSamples * samplesEach;
            if (layer.Average * weight > 0) average = (average * counted + layer.Average * weight) / (counted + weight);
            counted += weight;
            samplesEach *= layer.MaxSamples;
        }
        return average;
    }
}
