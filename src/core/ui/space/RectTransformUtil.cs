/*
 * Copies a preset's two anchors and two offsets onto a rectangle. The overloads for objects,
 * components and plain transforms all end in the one for RectTransform, and their cast throws if
 * the transform is of another kind.
 */
namespace vrk.core.ui.space;

/// <summary>Gives rectangles the anchors and edges of a preset.</summary>
public static class RectTransformUtil
{
    public static void ConfigureAnchor(this RectTransform target, RectTransformAnchorPreset preset)
    {
        // All four values are overwritten; FullStretch, with anchors 0 and 1 and zero offsets,
        // makes the edges meet the parent's.
        target.AnchorMax = preset.AnchorMax;
        target.AnchorMin = preset.AnchorMin;
        target.OffsetMax = preset.OffsetMax;
        target.OffsetMin = preset.OffsetMin;
    }

    /// <summary>For what lies on a canvas.</summary>
    public static void ConfigureAnchor(this Transform target, RectTransformAnchorPreset preset) =>
        ((RectTransform)target).ConfigureAnchor(preset);

    /// <inheritdoc cref="ConfigureAnchor(Transform,RectTransformAnchorPreset)"/>
    public static void ConfigureAnchor(this SceneObject target, RectTransformAnchorPreset preset) =>
        target.Transform.ConfigureAnchor(preset);

    /// <inheritdoc cref="ConfigureAnchor(Transform,RectTransformAnchorPreset)"/>
    public static void ConfigureAnchor(this Component target, RectTransformAnchorPreset preset) =>
        target.Transform.ConfigureAnchor(preset);
}
