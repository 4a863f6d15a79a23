/*
 * Folds eight lanes per side into one stereo frame, halving both sides together rather than one
 * after the other.
 */
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace vrk.engine.sound.synth;

internal static class Lanes
{
    /// <summary>Adds up both at once.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector2 Sum(Vector256<float> left, Vector256<float> right)
    {
        var fourLeft = left.GetLower() + left.GetUpper();
        var fourRight = right.GetLower() + right.GetUpper();
        var two = Vector128.Create(fourLeft.GetLower(), fourRight.GetLower()) + Vector128.Create(fourLeft.GetUpper(), fourRight.GetUpper());
        // Two partial sums per side are left; adding swapped neighbours completes left in lane 0,
        // right in lane 2.
        var one = two + Vector128.Shuffle(two, Vector128.Create(1, 0, 3, 2));
        return Vector128.Shuffle(one, Vector128.Create(0, 2, 0, 2)).AsVector2();
    }
}
