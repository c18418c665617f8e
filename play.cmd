@echo off
cd /d "%~dp0"
echo " %* " | findstr /c:" --help " >nul && type app\help.txt && exit /b
if not exist artifacts\bin\app\release\Tomoshibi.dll echo The game is built before its first start. This takes up to two minutes.
if not exist artifacts\obj mkdir artifacts\obj
rem Looking for packages takes seconds, and only these files name them.
(for /d %%d in (. * content\build) do @type "%%d\Directory.*" "%%d\*.csproj") >artifacts\obj\projects.new 2>nul
set restore=
fc /b artifacts\obj\projects.new artifacts\obj\projects.txt >nul 2>nul || set restore=-restore
dotnet msbuild app -p:Configuration=Release -v:quiet -nologo %restore% || (del artifacts\obj\projects.txt 2>nul & exit /b 1)
move /y artifacts\obj\projects.new artifacts\obj\projects.txt >nul
dotnet exec artifacts\bin\app\release\Tomoshibi.dll %*
