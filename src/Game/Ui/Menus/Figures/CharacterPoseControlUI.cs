/*
 * Runs the pose list and the photo mode for the figure in a FigureView. StartPoseMode comes first:
 * it stores the character, builds a button for each pose and selects the default one.
 * PhotoMode_Click switches between the pose controls and the viewfinder, reading the mode from
 * ScreenshotProtrait. Shoot renders the stand's photo camera and saves the result, and ShowStored
 * puts a saved or fresh picture into both images. HidePoseMode leaves photo mode and restores the
 * default pose.
 */
namespace Halvex.Game;

/// Poses the hero of the equipment screen, and takes his photo. One photo is kept.
public class CharacterPoseControlUI : Component, IBackButtonHandler
{
    const int PhotoWidth = 900, PhotoHeight = 1200;

    public FigureView figure;
    public SwipeRotationPlayer viewfinder;
    public SceneObject ShowHidePanels;
    public SceneObject PoseControlsRoot;
    public Transform PosesBtRootContent;
    public CharacterPoseBt PoseBtPrefab;
    public SceneObject ScreenshotProtrait;
    public SceneObject CameraShootEffect;
    public SceneObject Preview;
    public Image Screenshot, Thumbnail;
    public string SCREENSHOT_NAME = "capt.png";

    readonly List<CharacterPoseBt> posesBt = [];
    AnimCharacterMenu characterMenu;

    public int BacksCounter { get; set; }

    public void StartPoseMode(AnimCharacterMenu character)
    {
        Object.IsOn = true;
        FillPosesControl(character);
        ShowPhotoMode(false);
    }

    public void HidePoseMode()
    {
        if (!Object.IsOn) return;

        EndPhotoMode();
        // FigureView destroys its hero when it shows another, so the stored figure may be gone by
        // now; then there is no pose to restore.
        characterMenu.Live?.SetPose(characterMenu.DefaultPose);
        Object.IsOn = false;
    }

    public void Pose_OnChange(int i)
    {
        characterMenu.SetPose(i);
        foreach (var (index, button) in posesBt.Index()) button.SetSelected(index == i);
    }

    public void PhotoMode_Click()
    {
        if (ScreenshotProtrait.IsOn) EndPhotoMode();
        else StartPhotoMode();
    }

    public void StartPhotoMode()
    {
        ShowPhotoMode(true);
        // A swipe now turns the cameras round the hero and not the hero himself; EndPhotoMode sets
        // this rotation back.
        viewfinder.player = figure.Stand.orbit;
        CanvasUIUpper.instance?.show_backButton(this);
        ShowStored(StorageUtils.ExistsLocal(SCREENSHOT_NAME) ? StorageUtils.ReadAllBytesLocal(SCREENSHOT_NAME) : null);
    }

    public void EndPhotoMode()
    {
        ShowPhotoMode(false);
        figure.Stand.orbit.LocalRotation = Quaternion.Identity;
        CanvasUIUpper.instance?.Dismiss(this);
    }

    public void TakePhoto() => StartRoutine(Shoot());

    public void Share() => AndroidNativePopUps.ShareMedia(StorageUtils.BuildLocalPath(SCREENSHOT_NAME));

    public void ShowPhoto() => Preview.IsOn = true;

    public void HidePhoto() => Preview.IsOn = false;

    public bool CanHandleBack() => true;

    public void OnBack()
    {
        // Going back takes two steps: the first closes the enlarged photo, the next leaves photo
        // mode.
        if (Preview.IsOn) HidePhoto();
        else EndPhotoMode();
    }

    void FillPosesControl(AnimCharacterMenu character)
    {
        characterMenu = character;
        posesBt.ForEach(button => button.Object.Destroy());
        posesBt.Clear();
        foreach (var (index, pose) in character.Poses.PosesList.Index())
        {
            CharacterPoseBt button = PoseBtPrefab.Copy(PosesBtRootContent);
            button.Object.IsOn = true;
            button.bt.Say = pose.PoseName;
            // Each round of the loop has its own index, so the third button calls Pose_OnChange(2)
            // whatever is added after it.
            button.bt.Clicked += () => Pose_OnChange(index);
            posesBt.Add(button);
        }
        // Has to follow the loop, because it marks the chosen button among those in posesBt.
        Pose_OnChange(character.DefaultPose);
    }

    void ShowPhotoMode(bool isOn)
    {
        PoseControlsRoot.IsOn = ShowHidePanels.IsOn = !isOn;
        ScreenshotProtrait.IsOn = isOn;
        HidePhoto();
    }

    IEnumerator Shoot()
    {
        Camera camera = figure.Stand.PhotoCamera;
        // Made at the first shot and used again for later ones.
        camera.Target ??= new Texture(PhotoWidth, PhotoHeight);
        camera.Render();
        CameraShootEffect.Replay();
        yield return Wait.EndOfFrame;

        byte[] photo = camera.Target.ToPng();
        // A result of 0 means the file was written. The images change only then, so they keep
        // matching the stored photo.
        if (StorageUtils.WriteAllBytesLocal(SCREENSHOT_NAME, photo) == 0) ShowStored(photo);
        else MenuRoutes.Toast("SAVING_ERROR");
    }

    /// A file that is no picture counts as no photo.
    void ShowStored(byte[]? photo)
    {
        Thumbnail.Object.IsOn = photo != null && Picture.IsImage(photo);
        // Both images share one Picture, and null clears them when there is no usable photo.
        Screenshot.Picture = Thumbnail.Picture = Thumbnail.Object.IsOn ? new Picture(photo!) : null;
    }
}
