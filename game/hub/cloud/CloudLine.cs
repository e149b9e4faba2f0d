using System.Text;
using Newtonsoft.Json.Linq;

/// <summary>How requests reach the service that keeps the profiles.</summary>
abstract class CloudLine
{
    public virtual bool Reachable => true;

    /// <summary>None when no answer will ever come.</summary>
    public abstract Task<string>? Ask(string request);

    /// <summary>Whether the answer may be read now; reading one that isn't there yet waits for it.</summary>
    public abstract bool IsDue(Task<string> answer, float secondsWaited);

    /// <summary>What stands for an answer that took too long.</summary>
    public virtual CloudAnswer Late => CloudAnswer.TimedOut;
}

/// <summary>
/// The service inside the game. It works aside, one request after the other, and its answer comes after a fixed time:
/// a fast machine and a slow one play the same game. Only before a player's eyes it comes later where the disk is slow.
/// </summary>
sealed class BuiltInLine(CloudService service) : CloudLine
{
    const float Delay = .1f;                                        // seconds

    [Kept("writes of an earlier world end before the next one reads")] static Task last = Task.CompletedTask;
    [Kept("set once")] static bool finishesOnExit;

    public override bool Reachable => service.Reachable;

    public override Task<string>? Ask(string request)
    {
        if (service.Silent) return null;
        if (!finishesOnExit) AppDomain.CurrentDomain.ProcessExit += (_, _) => last.Wait(Settings.Farewell);     // a slow disk may still write his last victory
        finishesOnExit = true;
        var answer = last.ContinueWith(_ => service.Answer(request), TaskScheduler.Default);
        last = answer;
        return answer;
    }

    public override bool IsDue(Task<string> answer, float secondsWaited) => secondsWaited >= Delay + service.ExtraDelay && (answer.IsCompleted || !App.Shown);

    /// <summary>There is no network in between: the disk hangs, and whoever likes plays on without it.</summary>
    public override CloudAnswer Late => CloudAnswer.DiskHangs;
}

/// <summary>Stands where there can be no connection, and says why.</summary>
sealed class DeadLine(string why) : CloudLine
{
    public override Task<string> Ask(string request) => Task.FromResult(new JObject { ["error"] = new JObject { ["service"] = why } }.ToString());
    public override bool IsDue(Task<string> answer, float secondsWaited) => true;
}

/// <summary>A service elsewhere. Names and passwords travel, so nothing but an encrypted connection will do.</summary>
sealed class RemoteLine(Uri address) : CloudLine
{
    [Kept("one for the program, as it is meant to be used")] static readonly HttpClient client = new();

    public override async Task<string> Ask(string request)
    {
        using var content = new StringContent(request, Encoding.UTF8, "application/json");
        using var answer = await client.PostAsync(address, content).ConfigureAwait(false);
        answer.EnsureSuccessStatusCode();
        return await answer.Content.ReadAsStringAsync().ConfigureAwait(false);
    }

    public override bool IsDue(Task<string> answer, float secondsWaited) => answer.IsCompleted;
}
