/*
 * Runs one job per call, chosen by the first argument and by how many follow it. The exit code
 * tells the caller how it went: 0 for done, 1 for content that the packer refuses with a
 * FormatException, 2 for arguments that fit no case.
 */
using System.Globalization;
using vantrel.tools;
using vantrel.tools.films;
using vantrel.tools.ground;
using vantrel.tools.pointers;

const string usage = """
    ground FOLDER        paints the ground of the match's board
    pointers FOLDER      paints what the mouse's pointer can be
    film CONTENT SCENE SECONDS FILE.webp
                         makes a film of what a scene shows
    pack CONTENT HOST    packs the content into the folder of a content host
    notices ASSETS FILE [PACKAGE...]
                         collects the licenses of the packages that a build has noted, and of others by their folders
    """;

switch (args)
{
    case ["ground", var pictures]:
        GroundPainter.Paint(pictures);
        return 0;

    case ["pointers", var pictures]:
        PointerPainter.Paint(pictures);
        return 0;

    // The invariant culture reads 2.5 as two and a half, whatever decimal sign the machine uses.
    case ["film", var content, var scene, var seconds, var file]:
        FilmMaker.Make(content, scene, double.Parse(seconds, CultureInfo.InvariantCulture), file);
        return 0;

    // With no package named, others is empty and the case still fits.
    case ["notices", var assets, var file, .. var others]:
        Notices.Write(assets, file, others);
        return 0;

    case ["pack", var content, var host]:
        try
        {
            new Packer(content, host).Run();
            return 0;
        }
        catch (FormatException wrong)
        {
            // In the form that a build shows as an error of its own.
            Console.Error.WriteLine($"content : error : {wrong.Message}");
            return 1;
        }

    default:
        Console.Error.WriteLine(usage);
        return 2;
}
