/// <summary>A rolled set of attributes by name, with their sum as its quality.</summary>
public class KQMNoise : Dictionary<string, float>
{
    public int quality => (int)Values.Sum();
    public float value(string key) => TryGetValue(key, out var amount) ? amount : 0;
    public override string ToString() => string.Join(", ", this.Select(pair => $"{pair.Key}:{pair.Value}"));
}
