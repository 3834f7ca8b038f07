namespace Quillmoor.Scripts.Core.Math.Curve;

using System.Numerics;

/// <summary>Curves from a start to an end, drawn aside by one control point or by two. The share of the way is held
/// between 0 and 1.</summary>
public static class BezierCurves
{
    public static Vector3 GetPoint(Vector3 startPosition, Vector3 controlPoint, Vector3 endPosition, float percentage)
    {
        float t = System.Math.Clamp(percentage, 0, 1),
            s = 1 - t;
        return s * s * startPosition + 2 * s * t * controlPoint + t * t * endPosition;
    }

    public static Vector3 GetFirstDerivative(Vector3 startPoint, Vector3 controlPoint, Vector3 endPosition, float percentage)
    {
        float t = System.Math.Clamp(percentage, 0, 1);
        return 2 * (1 - t) * (controlPoint - startPoint) + 2 * t * (endPosition - controlPoint);
    }

    /// <param name="startTangent">A point, not a direction; so is the other.</param>
    public static Vector3 Locate(Vector3 startPosition, Vector3 endPosition, Vector3 startTangent, Vector3 endTangent, float percentage)
    {
        float t = System.Math.Clamp(percentage, 0, 1),
            s = 1 - t;
        return s * s * s * startPosition + 3 * s * s * t * startTangent + 3 * s * t * t * endTangent + t * t * t * endPosition;
    }

    public static Vector3 GetFirstDerivative(
        Vector3 startPosition,
        Vector3 endPosition,
        Vector3 startTangent,
        Vector3 endTangent,
        float percentage
    )
    {
        float t = System.Math.Clamp(percentage, 0, 1),
            s = 1 - t;
        return 3 * s * s * (startTangent - startPosition)
            + 6 * s * t * (endTangent - startTangent)
            + 3 * t * t * (endPosition - endTangent);
    }

    /// <param name="evenDistribution">Count the share in length, so that whoever follows the curve keeps an even speed.</param>
    /// <param name="distributionSteps">Straight pieces in which the length is measured.</param>
    public static Vector3 GetPoint(
        Vector3 startPosition,
        Vector3 endPosition,
        Vector3 startTangent,
        Vector3 endTangent,
        float percentage,
        bool evenDistribution,
        int distributionSteps
    )
    {
        if (!evenDistribution || distributionSteps < 1)
            return At(percentage);
        Span<float> lengths = distributionSteps < 256 ? stackalloc float[distributionSteps + 1] : new float[distributionSteps + 1];
        var last = startPosition;
        for (int i = 1; i <= distributionSteps; i++)
        {
            var next = At(i / (float)distributionSteps);
            lengths[i] = lengths[i - 1] + Vector3.Distance(last, next);
            last = next;
        }
        return At(ShareAt(lengths, lengths[^1] * System.Math.Clamp(percentage, 0, 1)));

        Vector3 At(float share) => Locate(startPosition, endPosition, startTangent, endTangent, share);
    }

    /// <summary>The share of the curve's own measure after so much of its length.</summary>
    private static float ShareAt(ReadOnlySpan<float> lengths, float target)
    {
        int index = lengths.BinarySearch(target);
        if (index < 0)
            index = System.Math.Max(0, ~index - 1);
        float steps = lengths.Length - 1;
        if (index >= steps || lengths[index + 1] <= lengths[index])
            return index / steps;
        return (index + (target - lengths[index]) / (lengths[index + 1] - lengths[index])) / steps;
    }
}
