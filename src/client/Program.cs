/*
 * Answers a call for help, or else runs the command that the first word names, and turns known
 * failures into a message and an exit code: 2 for wrong usage, 1 for the others.
 */
using vantrel.client;
using vantrel.server.content;
using vrk.engine.sdl;

if (Help.IsWanted(args))
{
    Help.Print(args is ["shot", ..] ? "shot" : "play");
    return 0;
}

try
{
    // Without a command word, "play" is meant.
    return args switch
    {
        ["shot", .. var rest] => ShotCommand.Run(rest),
        ["play", .. var rest] => PlayCommand.Run(rest),
        _ => PlayCommand.Run(args),
    };
}
catch (SdlException missing)
{
    Console.Error.WriteLine($"{missing.Message}.");
    return 1;
}
catch (ContentFilesException wrong)
{
    Console.Error.WriteLine(wrong.Message);
    return 1;
}
catch (UsageException wrong)
{
    Console.Error.WriteLine($"{wrong.Message} \"--help\" explains the options.");
    return 2;
}
