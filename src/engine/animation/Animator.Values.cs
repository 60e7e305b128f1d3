namespace Lantern.Engine;

public sealed partial class Animator
{
    /// <summary>None without a controller.</summary>
    public IReadOnlyList<AnimatorParameter> Parameters => controller?.Parameters ?? [];

    public bool GetBool(int hash) => Get(hash) != 0;

    public bool GetBool(string name) => GetBool(NameHash.Of(name));

    public void SetBool(int hash, bool value) => Set(hash, value ? 1 : 0);

    public void SetBool(string name, bool value) => SetBool(NameHash.Of(name), value);

    public int GetInteger(int hash) => (int)Get(hash);

    public int GetInteger(string name) => GetInteger(NameHash.Of(name));

    public void SetInteger(int hash, int value) => Set(hash, value);

    public void SetInteger(string name, int value) => SetInteger(NameHash.Of(name), value);

    public float GetFloat(int hash) => Get(hash);

    public float GetFloat(string name) => GetFloat(NameHash.Of(name));

    public void SetFloat(int hash, float value) => Set(hash, value);

    public void SetFloat(string name, float value) => SetFloat(NameHash.Of(name), value);

    public void SetTrigger(int hash) => Set(hash, 1);

    public void SetTrigger(string name) => SetTrigger(NameHash.Of(name));

    public void ResetTrigger(int hash) => Set(hash, 0);

    public void ResetTrigger(string name) => ResetTrigger(NameHash.Of(name));

    private float Get(int hash) => Ready && controller!.FindParameter(hash) is >= 0 and var number ? values[number] : 0;

    // Callers set what another model would have; here it means nothing.
    private void Set(int hash, float value)
    {
        if (Ready && controller!.FindParameter(hash) is >= 0 and var number) values[number] = value;
    }
}
