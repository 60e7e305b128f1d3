namespace Lantern;

/// <summary>Draws a model once more when the camera's picture is finished: before everything, and in colour in a grey world.</summary>
public sealed class RenderAfterPostEffect : Component
{
    private Camera? cachedCamera;

    public void StartRender(Camera? camera)
    {
        EndRender();
        cachedCamera = camera;
        if (camera) camera.Afterwards.Add(Node);
    }

    public void EndRender()
    {
        if (cachedCamera) cachedCamera.Afterwards.RemoveAll(model => ReferenceEquals(model, Node));
        cachedCamera = null;
    }

    protected override void OnDestroy() => EndRender();
}
