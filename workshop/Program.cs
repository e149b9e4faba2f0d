/*
 * Runs one tool of the workbench, chosen by the first bare word of the command line. The content
 * is registered first, then the arguments are parsed once into an Options object, which most tools
 * receive and question themselves. Results come back as exit codes: 0 for success, 1 when a tool
 * reports faults, 2 when the command line could not be understood. Bad arguments travel as
 * exceptions from wherever they are noticed to the one handler at the end.
 */
using Content;
using Workbench;

// The indentation of the closing quotes is cut from each line, so the text is printed flush left.
// Nothing ties it to the options the tools really read; a new option has to be written down here
// by hand.
const string Help = """
    ./workbench list                        names all scenes
    ./workbench run SCENE                   opens one, writes down what happens, and says how fast it ran
        --seed N --seconds S --input FILE   which game, for how long, played by a script (engine/input/InputScript.cs)
        --plays                             by itself, to its end: logs sections, troops, victory and defeat; --beginner with late hands
        --hero NAME                         as he is when he comes there for the first time, with a friend
        --window                            to be watched and played
        --shot FILE.png --shot-at S         a picture; --size 1920x1080
        --strip FILE.png --from S --frames N    ticks of one unit side by side; --every 6 shows each sixth, --whole all of the picture
        --flashes                           fails where the picture flashes more than three times in a second, and nobody loses before the end; quick with --size 160x90 --every 2
        --rooms                             where the time of a tick goes
        --data DIR                          where settings and painted pictures lie
    ./workbench check                       proves the content complete
    ./workbench window                      tries the window: sizes, scenes, its end, and that it changes no fight
        --fight SCENE                       the fight
    ./workbench model                       prints units, weapons, stages and the balance of the fights
    ./workbench weigh [MISSION ...]         how often a beginner wins each mission in what he has by then, and who fells the enemies
        --runs N                            of each mission, the heroes in turn. 2 is a chapter, Suburbs a district, Challenge a kind; scenes of `list` count, too
    ./workbench flashes [MISSION ...]       the same for whole missions (or scenes), one line for each, with one hero in turn by the seed
        --hero NAME|all --seed N --jobs N   with whom, which game, how many at once; --log FILE goes on where it stopped
    whom `weigh`, `flashes` and `run --plays --hero NAME` play:
        --difficulty N                      1 to 6, in what he has when he comes there; a story then belongs to a new hero of his
        --five-stars                        he and three friends in the rarest things with the fastest parts, others with each seed
        --alone                             without a friend
    ./workbench gallery figures|effects|streets|icons|pages|sounds [PART] [--out DIR]
        --outline                           figures in black, to tell them apart by shape alone
    """;

Catalogue.Register();
try
{
    // These options stand alone. Each other "--name" swallows the argument after it, so a new
    // switch has to be added here, or it would eat the next word or fail for want of a value.
    var options = new Options(args, "--window", "--rooms", "--flashes", "--whole", "--outline", "--plays", "--beginner", "--five-stars", "--alone");
    switch (options.Words.FirstOrDefault())
    {
        case "list":
            foreach (var name in Scenes.Names) Console.WriteLine(name);
            return 0;
        case "gallery": return Gallery.Paint(options);
        case "window": return WindowTrial.Run(options) == 0 ? 0 : 1;
        // The tool returns a count of errors, which is folded to 0 or 1: on Unix an exit code
        // keeps only eight bits, and 256 errors would pass as success.
        case "run": return RunScene.Run(options) == 0 ? 0 : 1;
        case "check":
            // Check.Run gets no options, so leftover ones are refused here before it starts.
            options.Finish();
            return Check.Run() == 0 ? 0 : 1;
        case "model":
            Model.Print(Console.Out);
            return 0;
        case "weigh":
            Weigh.Run(options);
            return 0;
        case "flashes": return FlashRound.Run(options) == 0 ? 0 : 1;
        default:
            // Reached without a word or with an unknown one. Asking for nothing at all is no error
            // and gives 0; anything else gives 2.
            Console.WriteLine(Help);
            return args.Length == 0 ? 0 : 2;
    }
}
catch (Exception error) when (error is ArgumentException or FormatException or FileNotFoundException)
{
    // Only the kinds of exception that a wrong argument or a missing file raises end here, with
    // their message alone. Others pass the filter by and end the program with their stack trace.
    Console.Error.WriteLine(error.Message);
    return 2;
}
