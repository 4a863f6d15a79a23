/*
 * Writes a hundred files of random bytes twice, singly and into one bundle, then compares reading
 * them all both ways. The writing happens once and outside the timed work, while opening and
 * unloading the bundle are part of each run.
 */
using vrk.engine.content;
using vrk.engine.storage;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>What it costs to take assets out of a bundle that was just opened, against reading the same files from a folder.</summary>
public sealed class BundlesSuite : ISuite
{
    private const int files = 100;

    public void Measure(Figures figures)
    {
        using var game = new HeadlessGame();
        // A fixed seed gives the same contents every time.
        var random = new Random(1);
        var writer = new BundleWriter();
        var paths = new string[files];
        var names = new string[files];

        for (var i = 0; i < files; i++)
        {
            // From small templates to pictures.
            var content = new byte[2000 << (i % 7)];
            random.NextBytes(content);
            names[i] = $"art/{i}.bin";
            paths[i] = Path.Combine(game.Host.DataFolder, $"{i}.bin");
            File.WriteAllBytes(paths[i], content);
            writer.Add(names[i], content);
        }

        var path = Path.Combine(game.Host.DataFolder, "bundle");
        writer.Write(path);
        var length = 0;

        figures.Ratio(
            "bundle-asset",
            1.5,
            () =>
            {
                var bundle = AssetBundle.Open(path);

                foreach (var name in names)
                {
                    length += bundle.Load<RawFile>(name)!.Bytes.Length;
                }

                // Lets go of the loaded assets too, so that the next run has to load them again.
                bundle.Unload(unloadLoadedObjects: true);
            },
            () =>
            {
                foreach (var file in paths)
                {
                    length += File.ReadAllBytes(file).Length;
                }
            });
    }
}
