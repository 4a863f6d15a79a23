namespace vrk.engine.art.lands;

/// <summary>Paints the land in layers, the far ones behind what the picture shows and the nearest in front of it.</summary>
internal static class LandPainter
{
    public static void PaintBehind(ArtStage stage)
    {
        switch (stage.Land)
        {
            case Land.Sea:
                RidgePainter.Paint(stage, 0);
                SeaPainter.Paint(stage);
                break;
            case Land.Wood:
                RidgePainter.Paint(stage, 0);
                WoodPainter.Paint(stage, 1);
                WoodPainter.Paint(stage, 2);
                break;
            case Land.Ruins:
                RidgePainter.Paint(stage, 0);
                RidgePainter.Paint(stage, 1);
                RuinPainter.Paint(stage);
                break;
            default:
                for (var i = 0; i < RidgePainter.Count - 1; i++)
                {
                    RidgePainter.Paint(stage, i);
                }

                break;
        }
    }

    public static void PaintInFront(ArtStage stage)
    {
        RidgePainter.Paint(stage, RidgePainter.Count - 1);

        if (stage.Kind != ArtKind.Background)
        {
            NearPainter.Paint(stage);
        }
    }

    /// <summary>The colour of a layer: darker the nearer it is.</summary>
    /// <param name="near">From 0, far, to 1.</param>
    public static Vector3 BodyAt(Tones tones, float near)
    {
        var haze = Vector3.Lerp(tones.Main, tones.Light, 0.3f);
        return Vector3.Lerp(Vector3.Lerp(tones.Main * 0.85f, haze, 0.25f), tones.Deep * 0.5f, MathF.Sqrt(near));
    }
}
